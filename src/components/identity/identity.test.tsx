import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { host } from '@/api/host';
import { changeLanguage } from '@/i18n/i18n';
import { EmailSent } from './EmailSent';
import { Methods } from './Methods';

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

test('shows only the first method unless the list is expanded', async () => {
  const data = ['Code', 'SMS', 'Mail'].map((name) => ({ name, icon: <Text>{name[0]}</Text> }));
  const onPress = jest.fn();
  await render(<Methods data={data} onPress={onPress} />);
  const pressToggle = () => fireEvent.press(screen.getByTestId('btn-toggle-see'));
  const getMethodIds = () => screen.getAllByTestId(/^btn-method-/).map((row) => row.props.testID);
  expect(getMethodIds()).toEqual(['btn-method-Code']);
  await pressToggle();
  expect(getMethodIds()).toHaveLength(3);
  await fireEvent.press(screen.getByTestId('btn-method-SMS'));
  expect(onPress).toHaveBeenCalledWith(data[1]);
  await pressToggle();
  expect(getMethodIds()).toEqual(['btn-method-Code']);
});
