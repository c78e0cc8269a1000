import type { AnimationObject } from 'lottie-react-native';
import { lazy, Suspense } from 'react';
import { StyleSheet, View } from 'react-native';
import { useReducedMotion } from 'react-native-reanimated';
import { getAnimations } from './animations';
import type { LottieProps } from './Lottie';
import { SvgPlayer } from './SvgPlayer.web';

/** The player brings half a megabyte with it: it comes with the first animation that needs it. */
const Player = lazy(() => import('./LottiePlayer.web'));

const plain = (['Loader', 'Loader3s', 'Loader5s', 'Pig'] as const).map(getAnimations);
const isPlain = (source: unknown): source is AnimationObject => plain.includes(source as AnimationObject);

export function Lottie({ lottieProps, style, ...rest }: LottieProps) {
  const { source } = lottieProps;
  const isStill = useReducedMotion();
  return (
    <View style={[styles.centred, style]} {...rest}>
      {isPlain(source) ? (
        <SvgPlayer {...lottieProps} source={source} isStill={isStill} />
      ) : (
        <Suspense fallback={<View style={lottieProps.style} />}>
          <Player {...lottieProps} autoPlay={lottieProps.autoPlay && !isStill} />
        </Suspense>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  centred: { alignItems: 'center', justifyContent: 'center' },
});
