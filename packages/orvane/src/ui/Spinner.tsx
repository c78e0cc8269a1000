import { Loader } from '@zelto/norvela';
import { View } from 'react-native';

/** Spinner that can stand beside other elements, which the design system's `Loader` alone would cover. */
export const Spinner = ({ size }: { size: number }) => (
  <View style={{ width: size, height: size }}>
    <Loader width={size} height={size} />
  </View>
);
