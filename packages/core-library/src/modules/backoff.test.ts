import { applyRetryAfter, createBackoff } from './backoff';

beforeEach(() => jest.useFakeTimers());
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

/**
 * Simulates a caller that checks every second whether it may send a request to a back end that is down for
 * ten minutes. Returns the seconds at which it sends one.
 */
function asked({ retryAfter }: { retryAfter?: string } = {}): number[] {
  const pauses = createBackoff();
  const moments: number[] = [];
  for (let second = 0; second < 600; second += 1) {
    if (!pauses.isPaused()) {
      moments.push(second);
      if (second === 0) applyRetryAfter(retryAfter);
      pauses.begin();
    }
    jest.advanceTimersByTime(1_000);
  }
  return moments;
}

test('the pauses grow to two minutes at most, and differ from phone to phone', () => {
  jest.spyOn(Math, 'random').mockReturnValue(1);
  expect(asked()).toEqual([0, 5, 15, 35, 75, 155, 275, 395, 515]);
  jest.spyOn(Math, 'random').mockReturnValue(0);
  expect(asked()).toHaveLength(14);
});

test.each(['300', new Date(Date.now() + 300_000).toUTCString()])(
  'the pause lasts as long as this Retry-After header asks for: %s',
  (retryAfter) => {
    jest.setSystemTime(Date.now());
    expect(asked({ retryAfter })[1]).toBeGreaterThanOrEqual(298);
  },
);

test('after a 429, a Retry-After of more than two minutes is shortened to two minutes', () => {
  // Two hours later, so that the `Retry-After` headers of earlier tests have expired.
  jest.setSystemTime(Date.now() + 7_200_000);
  applyRetryAfter('1800', 429);
  expect(createBackoff().begin()).toBeLessThanOrEqual(150_000);
});

test('a pause is over after a success, or if the clock was set back', () => {
  const pauses = createBackoff();
  pauses.begin();
  jest.setSystemTime(Date.now() - 3_600_000);
  expect(pauses.isPaused()).toBe(false);
  pauses.begin();
  pauses.end();
  expect(pauses.isPaused()).toBe(false);
});
