import { useNavigation } from '@react-navigation/native';
import { useLayoutEffect } from 'react';

/** The title in the header of the route that shows the calling screen; translated. */
export function useScreenTitle(title: string): void {
  const navigation = useNavigation();
  useLayoutEffect(() => navigation.setOptions({ title }), [navigation, title]);
}
