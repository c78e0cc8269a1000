import LottieView, { type LottieViewProps } from 'lottie-react-native';
import { StyleSheet, View, type ViewProps } from 'react-native';

export interface LottieProps extends ViewProps {
  /** The player's own properties. */
  lottieProps: LottieViewProps;
}

export function Lottie({ lottieProps, style, ...rest }: LottieProps) {
  return (
    <View style={[styles.centred, style]} {...rest}>
      <LottieView {...lottieProps} />
    </View>
  );
}

const styles = StyleSheet.create({
  centred: { alignItems: 'center', justifyContent: 'center' },
});
