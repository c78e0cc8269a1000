import type { AnimationObject } from 'lottie-react-native';
import { StyleSheet, View } from 'react-native';
import { LazyFallbackContext, lazyExtra } from '../scripts/lazyComponent';
import type { LottieProps } from './Lottie';
import { SvgPlayer } from './SvgPlayer.web';
import { useReducedMotion } from './useReducedMotion';

/** The player is half a megabyte in size, so it is loaded only with the first animation that needs it. */
const LazyLottiePlayer = lazyExtra(() => import('./LottiePlayer.web'));

/** Names of the animations that are simple enough for `SvgPlayer`. */
const svgAnimationNames: unknown[] = ['Loader', 'Loader3s', 'Loader5s', 'Pig'];
const isSvgAnimation = (source: LottieProps['lottieProps']['source']): source is AnimationObject =>
  typeof source === 'object' && 'nm' in source && svgAnimationNames.includes(source.nm);

export function Lottie({ lottieProps, style, ...rest }: LottieProps) {
  const { source } = lottieProps;
  const isReducedMotion = useReducedMotion();
  return (
    <View style={[styles.centred, style]} {...rest}>
      {isSvgAnimation(source) ? (
        <SvgPlayer {...lottieProps} source={source} isReducedMotion={isReducedMotion} />
      ) : (
        <LazyFallbackContext value={<View style={lottieProps.style} />}>
          <LazyLottiePlayer {...lottieProps} autoPlay={lottieProps.autoPlay && !isReducedMotion} />
        </LazyFallbackContext>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  centred: { alignItems: 'center', justifyContent: 'center' },
});
