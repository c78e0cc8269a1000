import { AccessibilityInfo, type HostInstance } from 'react-native';

/** A screen reader begins with the first words of what has just opened. */
export function focusTitle(content: HostInstance | null): void {
  if (content) AccessibilityInfo.sendAccessibilityEvent(content, 'focus');
}
