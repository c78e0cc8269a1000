import { useNavigation } from '@react-navigation/native';
import { useLayoutEffect } from 'react';

/** Shows a title in the header of the calling screen, instead of the title of its route. */
export function useScreenTitle(title: string): void {
  const navigation = useNavigation();
  // A layout effect, because the route's title would be visible for a moment otherwise.
  useLayoutEffect(() => navigation.setOptions({ title }), [navigation, title]);
}
