import { useOnce } from './useOnce';
import { useUnreadButton } from './useUnread';

/** Lets a press of a button do one thing, and nothing before its caption and its terms can have been read. */
export function useButtonPress(caption: string | undefined, onPress?: () => unknown, terms?: unknown) {
  const { run, isHeld } = useOnce(onPress);
  const isUnread = useUnreadButton(caption, terms) || isHeld;
  const press = () => {
    if (!isUnread) run();
  };
  return { onPress: press, pointerEvents: isUnread ? ('none' as const) : ('auto' as const) };
}
