import LottieView, { type LottieViewProps } from 'lottie-react-native';
import { StyleSheet, View, type ViewProps } from 'react-native';
import { useReducedMotion } from './useReducedMotion';

export interface LottieProps extends ViewProps {
  /** The Lottie player's properties. If the system reduces motion, only the first frame is shown. */
  lottieProps: LottieViewProps;
}

export function Lottie({ lottieProps, style, ...rest }: LottieProps) {
  const isReducedMotion = useReducedMotion();
  return (
    <View style={[styles.centred, style]} {...rest}>
      <LottieView {...lottieProps} autoPlay={lottieProps.autoPlay && !isReducedMotion} />
    </View>
  );
}

const styles = StyleSheet.create({
  centred: { alignItems: 'center', justifyContent: 'center' },
});
