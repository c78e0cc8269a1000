import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { setStringAsync } from 'expo-clipboard';
import { Provider } from 'react-redux';
import { changeLanguage } from '@/i18n/i18n';
import { createAppStore } from '@/store/store';
import { AnimationCopyClipboard } from './AnimationCopyClipboard';
import { CopyBox } from './CopyBox';

jest.mock('expo-clipboard', () => ({ setStringAsync: jest.fn(async () => true) }));
beforeAll(() => changeLanguage('en'));
beforeEach(() => (setStringAsync as jest.Mock).mockClear());

test('a value is copied as text, with a toast, and not again within six seconds', async () => {
  jest.useFakeTimers();
  const store = createAppStore();
  await render(
    <Provider store={store}>
      <AnimationCopyClipboard copy={1234} leftText="1234 …" toastText="" />
    </Provider>,
  );
  const pass = (seconds: number) => act(async () => jest.advanceTimersByTime(1000 * seconds));
  const press = () => fireEvent.press(screen.getByText('1234 …'));
  await press();
  expect(setStringAsync).toHaveBeenLastCalledWith('1234');
  expect(store.getState().toast_norvela).toMatchObject({ showToast: true, textToast: '' });
  await pass(5);
  await fireEvent.press(screen.getByRole('button', { name: 'Copy' }));
  expect(setStringAsync).toHaveBeenCalledTimes(1);
  await pass(1);
  await press();
  expect(setStringAsync).toHaveBeenCalledTimes(2);
  jest.useRealTimers();
});

test('the box copies its text, unless its owner does', async () => {
  const onCopy = jest.fn();
  const { rerender } = await render(<CopyBox text="123456" copyText="Copy it" />);
  await fireEvent.press(screen.getByText('Copy it'));
  expect(setStringAsync).toHaveBeenCalledWith('123456');

  await rerender(<CopyBox text="123456" copyText="Copy it" onCopy={onCopy} />);
  await fireEvent.press(screen.getByText('Copy it'));
  expect(onCopy).toHaveBeenCalledTimes(1);
  expect(setStringAsync).toHaveBeenCalledTimes(1);
});
