import { useButtonPressGuard } from './useAccidentalTapGuard';
import { useExclusivePress } from './useExclusivePress';

/**
 * Keeps a button from running its action twice at once, and ignores presses until the customer has had time
 * to read the caption and the terms.
 */
export function useButtonPress(caption: string | undefined, onPress?: () => unknown, terms?: unknown) {
  const { run, isCoolingDown } = useExclusivePress(onPress);
  const isPressBlocked = useButtonPressGuard(caption, terms) || isCoolingDown;
  const handlePress = () => {
    if (!isPressBlocked) run();
  };
  return { onPress: handlePress, pointerEvents: isPressBlocked ? ('none' as const) : ('auto' as const) };
}
