import { Loader } from '@zelto/norvela';
import { View } from 'react-native';

/** Turns beside other things, while the design system's loader covers them. */
export const Spinner = ({ size }: { size: number }) => (
  <View style={{ width: size, height: size }}>
    <Loader width={size} height={size} />
  </View>
);
