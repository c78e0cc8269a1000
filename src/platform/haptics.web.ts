import type { HapticPattern } from './haptics';

/** Two vibrations with a pause between them. */
const ERROR_VIBRATION_MS = [40, 40, 40];

/** Vibrates for errors only, in browsers that support it, which are those on phones. */
export function playHaptic(pattern: HapticPattern): void {
  if (pattern === 'notificationError') navigator.vibrate?.(ERROR_VIBRATION_MS);
}
