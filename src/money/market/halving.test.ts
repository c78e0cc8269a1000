import { calculateTimeLeft } from './halving';

const now = Date.parse('2028-01-01T00:00:00Z');
const after = (days: number, hours: number, minutes: number, seconds = 0) =>
  new Date(now + (((days * 24 + hours) * 60 + minutes) * 60 + seconds) * 1000);

test.each([
  [after(5, 4, 10), '05 04:10:00'],
  [after(2, 5, 6, 7), '02 53:06:07'],
  [after(3, 0, 30), '03 00:30:00'],
  [after(0, 0, 0, -1), '00 00:00:00'],
  [undefined, '00 00:00:00'],
])('shows the time left until %s as "%s"', (target, text) => {
  const { days, hours, minutes, seconds } = calculateTimeLeft(target, 3, now);
  expect(`${days} ${hours}:${minutes}:${seconds}`).toBe(text);
});
