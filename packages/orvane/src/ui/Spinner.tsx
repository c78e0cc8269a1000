import { Loader } from '@zelto/norvela';
import { View } from 'react-native';

/** Spinner among other elements. The design system's `Loader` alone would cover them. */
export const Spinner = ({ size }: { size: number }) => (
  <View style={{ width: size, height: size }}>
    <Loader width={size} height={size} />
  </View>
);
