import type { AnimationObject } from 'lottie-react-native';
import { StyleSheet, View } from 'react-native';
import { lazyExtra, Meanwhile } from '../scripts/lazyComponent';
import type { LottieProps } from './Lottie';
import { SvgPlayer } from './SvgPlayer.web';
import { useReducedMotion } from './useReducedMotion';

/** The player is half a megabyte in size, so it is loaded only with the first animation that needs it. */
const Player = lazyExtra(() => import('./LottiePlayer.web'));

const plain: unknown[] = ['Loader', 'Loader3s', 'Loader5s', 'Pig'];
const isPlain = (source: LottieProps['lottieProps']['source']): source is AnimationObject =>
  typeof source === 'object' && 'nm' in source && plain.includes(source.nm);

export function Lottie({ lottieProps, style, ...rest }: LottieProps) {
  const { source } = lottieProps;
  const isStill = useReducedMotion();
  return (
    <View style={[styles.centred, style]} {...rest}>
      {isPlain(source) ? (
        <SvgPlayer {...lottieProps} source={source} isStill={isStill} />
      ) : (
        <Meanwhile value={<View style={lottieProps.style} />}>
          <Player {...lottieProps} autoPlay={lottieProps.autoPlay && !isStill} />
        </Meanwhile>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  centred: { alignItems: 'center', justifyContent: 'center' },
});
