import type { RefObject } from 'react';
import { AccessibilityInfo, type HostInstance, TextInput } from 'react-native';
import type { Headings } from '../../text/headings';

/** In milliseconds. Screen readers ignore a title that is still sliding into the window. */
const APPEARING_TIME = 500;

/**
 * Moves the screen reader to the title of a dialog or step that has just opened, or else to the beginning of
 * the content. A field that has focused itself keeps the focus. Returns a function that cancels this.
 */
export function focusTitle(
  headings: Headings,
  contentRef?: RefObject<HostInstance | null>,
): (() => void) | undefined {
  const timer = setTimeout(() => {
    const title = headings.getFirst() ?? contentRef?.current;
    if (title && !TextInput.State.currentlyFocusedInput()) {
      AccessibilityInfo.sendAccessibilityEvent(title, 'focus');
    }
  }, APPEARING_TIME);
  return () => clearTimeout(timer);
}
