import { lazy, Suspense } from 'react';
import { StyleSheet, View } from 'react-native';
import { Animations } from './animations';
import type { LottieProps } from './Lottie';
import { RingLoader } from './RingLoader.web';
import { ringLoaders } from './rings';

/** The player brings half a megabyte with it: it comes with the first animation that needs it. */
const Player = lazy(() => import('./LottiePlayer.web'));

const loaderOf = (source: unknown) =>
  Object.entries(ringLoaders).find(([name]) => Animations[name as keyof typeof ringLoaders] === source)?.[1];

export function Lottie({ lottieProps, style, ...rest }: LottieProps) {
  const loader = loaderOf(lottieProps.source);
  return (
    <View style={[styles.centred, style]} {...rest}>
      {loader ? (
        <RingLoader loader={loader} style={lottieProps.style} colorFilters={lottieProps.colorFilters} />
      ) : (
        <Suspense fallback={<View style={lottieProps.style} />}>
          <Player {...lottieProps} />
        </Suspense>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  centred: { alignItems: 'center', justifyContent: 'center' },
});
