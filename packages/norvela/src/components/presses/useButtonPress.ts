import { useOnce } from './useOnce';
import { useUnreadButton } from './useUnread';

/**
 * Keeps a button from running its action twice at once, and ignores presses until the customer has had time
 * to read the caption and the terms.
 */
export function useButtonPress(caption: string | undefined, onPress?: () => unknown, terms?: unknown) {
  const { run, isHeld } = useOnce(onPress);
  const isUnread = useUnreadButton(caption, terms) || isHeld;
  const press = () => {
    if (!isUnread) run();
  };
  return { onPress: press, pointerEvents: isUnread ? ('none' as const) : ('auto' as const) };
}
