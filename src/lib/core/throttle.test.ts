import { throttle } from './throttle';

test('runs the action once for a double tap', () => {
  jest.useFakeTimers();
  const action = jest.fn();
  const tap = throttle(action);
  tap('first');
  tap('second');
  jest.advanceTimersByTime(1000);
  tap('third');
  expect(action.mock.calls).toEqual([['first'], ['third']]);
  jest.useRealTimers();
});
