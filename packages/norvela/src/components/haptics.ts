import * as Haptics from 'expo-haptics';

/** The small tick that goes with a changed choice. Devices without it stay silent. */
export function selectionTick() {
  Haptics.selectionAsync().catch(() => undefined);
}
