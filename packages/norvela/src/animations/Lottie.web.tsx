import type { AnimationObject } from 'lottie-react-native';
import { StyleSheet, View } from 'react-native';
import { LazyFallbackContext, lazyExtra } from '../scripts/lazyComponent';
import type { LottieProps } from './Lottie';
import { SvgPlayer } from './SvgPlayer.web';
import { useReducedMotion } from './useReducedMotion';

/** The player is half a megabyte in size, so it is loaded only with the first animation that needs it. */
const Player = lazyExtra(() => import('./LottiePlayer.web'));

const svgAnimations: unknown[] = ['Loader', 'Loader3s', 'Loader5s', 'Pig'];
const isSvgAnimation = (source: LottieProps['lottieProps']['source']): source is AnimationObject =>
  typeof source === 'object' && 'nm' in source && svgAnimations.includes(source.nm);

export function Lottie({ lottieProps, style, ...rest }: LottieProps) {
  const { source } = lottieProps;
  const isStill = useReducedMotion();
  return (
    <View style={[styles.centred, style]} {...rest}>
      {isSvgAnimation(source) ? (
        <SvgPlayer {...lottieProps} source={source} isStill={isStill} />
      ) : (
        <LazyFallbackContext value={<View style={lottieProps.style} />}>
          <Player {...lottieProps} autoPlay={lottieProps.autoPlay && !isStill} />
        </LazyFallbackContext>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  centred: { alignItems: 'center', justifyContent: 'center' },
});
