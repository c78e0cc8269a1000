import { createPauses, obeyRetryAfter } from './pauses';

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
  const pauses = createPauses();
  const moments: number[] = [];
  for (let second = 0; second < 600; second += 1) {
    if (!pauses.isResting()) {
      moments.push(second);
      if (second === 0) obeyRetryAfter(retryAfter);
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

test('a 429 with a long Retry-After causes no longer pause than other failures do', () => {
  // Two hours later, no `Retry-After` of an earlier test counts any more.
  jest.setSystemTime(Date.now() + 7_200_000);
  obeyRetryAfter('1800', 429);
  expect(createPauses().begin()).toBeLessThanOrEqual(150_000);
});

test('a pause is over after a success, or if the clock was set back', () => {
  const pauses = createPauses();
  pauses.begin();
  jest.setSystemTime(Date.now() - 3_600_000);
  expect(pauses.isResting()).toBe(false);
  pauses.begin();
  pauses.end();
  expect(pauses.isResting()).toBe(false);
});
