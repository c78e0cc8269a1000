import { act, render, screen } from '@testing-library/react-native';
import { Counter } from './Counter';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const pass = (seconds: number) => act(async () => jest.advanceTimersByTime(1000 * seconds));
/** Advances the clock but no timers, as when the phone sleeps. */
const sleep = (seconds: number) => jest.setSystemTime(Date.now() + 1000 * seconds);

const counter = (props: { count?: number; isPaused?: boolean; onCountDown: () => void }) => (
  <Counter onlyCounter text="Expires in" {...props} />
);

test('counts down by seconds, and includes the time during which the phone slept', async () => {
  const onCountDown = jest.fn();
  const { rerender } = await render(counter({ count: 30, onCountDown }));
  await pass(10);
  expect(screen.getByText('20')).toBeOnTheScreen();
  await rerender(counter({ count: 100, onCountDown }));
  await pass(1);
  expect(screen.getByText('19')).toBeOnTheScreen();

  sleep(60);
  expect(onCountDown).not.toHaveBeenCalled();
  await pass(5);
  expect(onCountDown).toHaveBeenCalledTimes(1);
  expect(screen.getByText('0')).toBeOnTheScreen();
});

test('setting the clock back does not make the countdown longer', async () => {
  const onCountDown = jest.fn();
  await render(counter({ count: 3, onCountDown }));
  sleep(-3600);
  await pass(3);
  expect(onCountDown).toHaveBeenCalledTimes(1);
});

test('never calls onCountDown after unmounting or without a count', async () => {
  const onCountDown = jest.fn();
  const { unmount } = await render(counter({ count: 5, onCountDown }));
  await unmount();
  await render(counter({ onCountDown }));
  await pass(60);
  expect(onCountDown).not.toHaveBeenCalled();
});

test('does not call onCountDown while isPaused is true', async () => {
  const onCountDown = jest.fn();
  const { rerender } = await render(counter({ count: 2, isPaused: true, onCountDown }));
  await pass(10);
  await rerender(counter({ count: 2, onCountDown }));
  expect(onCountDown).not.toHaveBeenCalled();
  await pass(5);
  expect(onCountDown).toHaveBeenCalledTimes(1);
});
