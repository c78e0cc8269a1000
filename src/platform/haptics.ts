import * as Haptics from 'expo-haptics';

export type HapticPattern =
  | 'notificationError'
  | 'notificationSuccess'
  | 'notificationWarning'
  | 'impactMedium'
  | 'selection'
  | 'keyboardPress';

const PLAY: Record<HapticPattern, () => Promise<void>> = {
  notificationError: () => Haptics.notificationAsync(Haptics.NotificationFeedbackType.Error),
  notificationSuccess: () => Haptics.notificationAsync(Haptics.NotificationFeedbackType.Success),
  notificationWarning: () => Haptics.notificationAsync(Haptics.NotificationFeedbackType.Warning),
  impactMedium: () => Haptics.impactAsync(Haptics.ImpactFeedbackStyle.Medium),
  selection: () => Haptics.selectionAsync(),
  keyboardPress: () => Haptics.impactAsync(Haptics.ImpactFeedbackStyle.Light),
};

/** A phone without the motor, or with haptics switched off, stays still. */
export function playHaptic(pattern: HapticPattern): void {
  PLAY[pattern]().catch(() => undefined);
}
