import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { DeviceEventEmitter } from 'react-native';
import { getAnimatedStyle } from 'react-native-reanimated';
import { Toast } from './Toast';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const pass = (ms: number) => act(() => jest.advanceTimersByTime(ms));

it('shows its message until its time is over', async () => {
  const onClose = jest.fn();
  const view = await render(<Toast textToast="Copied" onClose={onClose} />);
  expect(screen.queryByText('Copied')).toBeNull();

  await view.rerender(<Toast showToast textToast="Copied" onClose={onClose} />);
  expect(screen.getByText('Copied')).toBeOnTheScreen();
  await pass(4799);
  expect(onClose).not.toHaveBeenCalled();
  await pass(1);
  expect(onClose).toHaveBeenCalledTimes(1);
});

it('rests above the on-screen keyboard', async () => {
  await render(<Toast showToast textToast="Refused" testID="toast" />);
  await pass(2000);
  const height = () => {
    const { transform } = getAnimatedStyle(screen.getByTestId('toast') as never);
    const [move] = transform as { translateY: number }[];
    return move?.translateY ?? 0;
  };
  const before = height();
  const endCoordinates = { screenX: 0, screenY: 512, width: 375, height: 300 };
  await act(() => DeviceEventEmitter.emit('keyboardWillShow', { duration: 0, endCoordinates }));
  await pass(100);
  expect(before - height()).toBe(300);
});

it('keeps its timer when the message changes, and calls the latest onClose', async () => {
  const first = jest.fn();
  const latest = jest.fn();
  const view = await render(<Toast showToast textToast="One" onClose={first} />);
  await pass(3000);
  await view.rerender(<Toast showToast textToast="Two" onClose={latest} />);
  await pass(1800);
  expect(first).not.toHaveBeenCalled();
  expect(latest).toHaveBeenCalledTimes(1);
});

it.each([
  ['the rest of its time', 0, 1800],
  ['no longer than its full time, even if the clock was set back', -60_000, 4800],
])('when mounted again elsewhere, stays for %s', async (_, change, rest) => {
  const onClose = jest.fn();
  const toast = <Toast showToast textToast="Copied" shownAt={Date.now()} onClose={onClose} />;
  const view = await render(toast);
  await pass(3000);
  await view.unmount();
  jest.setSystemTime(Date.now() + change);
  await render(toast);
  await pass(rest);
  expect(onClose).toHaveBeenCalledTimes(1);
});

it('never calls onClose after it has unmounted', async () => {
  const onClose = jest.fn();
  const view = await render(<Toast showToast textToast="Copied" onClose={onClose} />);
  await view.unmount();
  await pass(10_000);
  expect(onClose).not.toHaveBeenCalled();
});

it('calls onPress for its action and stays visible', async () => {
  const onPress = jest.fn();
  await render(<Toast showToast textToast="Deleted" showOnPressText onPressText="Undo" onPress={onPress} />);
  await fireEvent.press(screen.getByRole('button', { name: 'Undo' }));
  expect(onPress).toHaveBeenCalledTimes(1);
  expect(screen.getByText('Deleted')).toBeOnTheScreen();
});
