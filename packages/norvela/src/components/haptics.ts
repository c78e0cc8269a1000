import * as Haptics from 'expo-haptics';

/** Gives short haptic feedback for a changed choice. Does nothing on devices without haptics. */
export function playSelectionHaptic() {
  Haptics.selectionAsync().catch(() => undefined);
}
