import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { host } from '@/api/host';
import { changeLanguage } from '@/i18n/i18n';
import { EmailSent } from './EmailSent';

const t = (key: string) => key;

beforeAll(() => changeLanguage('en'));

test('lets the user ask for another e-mail every 30 seconds', async () => {
  jest.useFakeTimers();
  const onPressResend = jest.fn();
  await render(<EmailSent resend email="ana@zelto.test" {...{ t, onPressResend }} />);
  const press = () => fireEvent.press(screen.getByTestId('resend-email'));
  await press();
  await act(() => jest.advanceTimersByTimeAsync(29_999));
  await press();
  expect(onPressResend).toHaveBeenCalledTimes(1);
  await act(() => jest.advanceTimersByTimeAsync(1));
  await press();
  expect(onPressResend).toHaveBeenCalledTimes(2);
  jest.useRealTimers();
});

test('calls onTouchOpenMail before it opens the mail application', async () => {
  const calls: string[] = [];
  jest.spyOn(host, 'openMailApps').mockImplementation(() => calls.push('open'));
  await render(<EmailSent email="ana@zelto.test" t={t} onTouchOpenMail={() => calls.push('told')} />);
  expect(screen.queryByTestId('resend-email')).toBeNull();
  await fireEvent.press(screen.getByTestId('go-to-email'));
  expect(calls).toEqual(['told', 'open']);
});
