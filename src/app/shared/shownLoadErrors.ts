import { NavigationContext } from '@react-navigation/native';
import { use, useEffect } from 'react';

/** For each "couldn't be loaded" message, a function that returns whether its screen is in front. */
const visibilityChecks = new Set<() => boolean>();

export function useRegisterLoadError(): void {
  const navigation = use(NavigationContext);
  useEffect(() => {
    const isFocused = () => navigation?.isFocused() ?? true;
    visibilityChecks.add(isFocused);
    return () => {
      visibilityChecks.delete(isFocused);
    };
  }, [navigation]);
}

/**
 * Whether the screen in front already says that something couldn't be loaded. A toast would say it twice and
 * cover the retry button.
 */
export const isLoadErrorShown = (): boolean => [...visibilityChecks].some((isFocused) => isFocused());
