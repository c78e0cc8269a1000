import { useOnce } from './useOnce';
import { useUnreadCaption } from './useUnread';

/** Lets a press of a button do one thing, and nothing before its caption can have been read. */
export function useButtonPress(caption: string | undefined, onPress?: () => unknown) {
  const { run, isHeld } = useOnce(onPress);
  const isUnread = useUnreadCaption(caption) || isHeld;
  const press = () => {
    if (!isUnread) run();
  };
  return { onPress: press, pointerEvents: isUnread ? ('none' as const) : ('auto' as const) };
}
