import type { HapticPattern } from './haptics';

/** Browsers on phones can vibrate; the others have nothing to feel. */
export function playHaptic(pattern: HapticPattern): void {
  if (pattern === 'notificationError') navigator.vibrate?.([40, 40, 40]);
}
