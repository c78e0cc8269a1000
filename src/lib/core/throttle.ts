/**
 * Returns a function that runs the action immediately and then ignores further calls for `wait` milliseconds,
 * so that a double tap runs the action only once.
 */
export function throttle<Arguments extends unknown[]>(
  action: (...args: Arguments) => void,
  wait = 1000,
): (...args: Arguments) => void {
  let isBlocked = false;
  return (...args) => {
    if (isBlocked) return;
    isBlocked = true;
    setTimeout(() => {
      isBlocked = false;
    }, wait);
    action(...args);
  };
}
