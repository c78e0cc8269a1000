import { NavigationContext } from '@react-navigation/native';
import { use, useEffect } from 'react';

/** Whatever says in its place that something couldn't be loaded; each tells whether its screen is in front. */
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

/** Whether the customer reads that already: a toast over it would say it twice, and cover the way to try again. */
export const isMissingSaid = (): boolean => [...places].some((isInFront) => isInFront());
