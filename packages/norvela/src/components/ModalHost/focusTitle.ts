import { AccessibilityInfo, type HostInstance } from 'react-native';

/** Moves the screen reader to the beginning of a dialog that has just opened. */
export function focusTitle(content: HostInstance | null): void {
  if (content) AccessibilityInfo.sendAccessibilityEvent(content, 'focus');
}
