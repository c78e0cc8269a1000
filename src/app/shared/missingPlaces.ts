import { NavigationContext } from '@react-navigation/native';
import { use, useEffect } from 'react';

/** For each "couldn't be loaded" message, a function that returns whether its screen is in front. */
const places = new Set<() => boolean>();

export function useMissingPlace(): void {
  const navigation = use(NavigationContext);
  useEffect(() => {
    const isInFront = () => navigation?.isFocused() ?? true;
    places.add(isInFront);
    return () => {
      places.delete(isInFront);
    };
  }, [navigation]);
}

/**
 * Whether the screen in front already says that something couldn't be loaded. A toast would say it twice and
 * cover the retry button.
 */
export const isMissingSaid = (): boolean => [...places].some((isInFront) => isInFront());
