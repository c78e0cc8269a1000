import type { HapticPattern } from './haptics';

/** Vibrates for errors only, in browsers that support it, which are those on phones. */
export function playHaptic(pattern: HapticPattern): void {
  if (pattern === 'notificationError') navigator.vibrate?.([40, 40, 40]);
}
