import { date, time } from '../index.ts';

const now = new Date(2026, 0, 31, 12);
beforeEach(() => jest.useFakeTimers({ now }));
afterEach(() => jest.useRealTimers());

test('time spans are rounded up', () => {
  expect(time.diffDays(now.getTime() - 36 * 3_600_000)).toBe(2);
  expect(time.diffSeconds(now.getTime() - 1500)).toBe(-1);
});

test("a day that the month doesn't have rolls over into the next month", () => {
  expect(time.datePlusMonths(1)).toEqual(new Date(2026, 2, 3, 12));
  expect(time.validateCompleteDate('31/02/2023', null)).toEqual(new Date(2023, 2, 3));
});

test('a date without a time keeps its day west of UTC', () => {
  expect(date.formatDate('2024-03-05', 'es-AR', { day: 'numeric' })).toBe('5');
  expect(date.intlDateFormat('no date')).toBeNaN();
});
