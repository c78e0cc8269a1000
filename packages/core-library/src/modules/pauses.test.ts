import { createPauses, obeyRetryAfter } from './pauses';

beforeEach(() => jest.useFakeTimers());
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

/** The seconds at which somebody who looks every second asks a back end that is down for ten minutes. */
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

test('the pauses grow up to two minutes, and differ from phone to phone', () => {
  jest.spyOn(Math, 'random').mockReturnValue(1);
  expect(asked()).toEqual([0, 5, 15, 35, 75, 155, 275, 395, 515]);
  jest.spyOn(Math, 'random').mockReturnValue(0);
  expect(asked()).toHaveLength(14);
});

test.each(['300', new Date(Date.now() + 300_000).toUTCString()])(
  'a back end that wants to be left alone until then is: %s',
  (retryAfter) => {
    jest.setSystemTime(Date.now());
    expect(asked({ retryAfter })[1]).toBeGreaterThanOrEqual(298);
  },
);

test('one request too many holds up nobody for longer than a failure does', () => {
  // Whatever other answers have asked for is over.
  jest.setSystemTime(Date.now() + 7_200_000);
  obeyRetryAfter('1800', 429);
  expect(createPauses().begin()).toBeLessThanOrEqual(150_000);
});

test('neither a success nor a clock that was set back leaves anybody waiting', () => {
  const pauses = createPauses();
  pauses.begin();
  jest.setSystemTime(Date.now() - 3_600_000);
  expect(pauses.isResting()).toBe(false);
  pauses.begin();
  pauses.end();
  expect(pauses.isResting()).toBe(false);
});
