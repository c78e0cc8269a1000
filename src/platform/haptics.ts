import * as Haptics from 'expo-haptics';

export type HapticPattern =
  | 'notificationError'
  | 'notificationSuccess'
  | 'notificationWarning'
  | 'impactMedium'
  | 'selection'
  | 'keyboardPress';

const players: Record<HapticPattern, () => Promise<void>> = {
  notificationError: () => Haptics.notificationAsync(Haptics.NotificationFeedbackType.Error),
  notificationSuccess: () => Haptics.notificationAsync(Haptics.NotificationFeedbackType.Success),
  notificationWarning: () => Haptics.notificationAsync(Haptics.NotificationFeedbackType.Warning),
  impactMedium: () => Haptics.impactAsync(Haptics.ImpactFeedbackStyle.Medium),
  selection: () => Haptics.selectionAsync(),
  keyboardPress: () => Haptics.impactAsync(Haptics.ImpactFeedbackStyle.Light),
};

/** Plays a haptic pattern. Does nothing on phones without haptics or with haptics switched off. */
export function playHaptic(pattern: HapticPattern): void {
  players[pattern]().catch(() => undefined);
}
