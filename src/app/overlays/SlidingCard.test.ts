import { getSwipeDirection } from './SlidingCard';

test.each([
  [{ dx: 49, dy: -9 }, undefined],
  [{ dx: 50, dy: -30 }, 'right'],
  [{ dx: -50, dy: 0 }, 'left'],
  [{ dx: 0, dy: -10 }, 'up'],
  [{ dx: 0, dy: 40 }, undefined],
])('a swipe by %o removes a card in the direction: %s', (move, exit) => {
  expect(getSwipeDirection(move)).toBe(exit);
});
