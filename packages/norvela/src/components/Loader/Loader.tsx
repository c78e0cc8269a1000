import type { LottieViewProps } from 'lottie-react-native';
import { memo } from 'react';
import { StyleSheet, View, type ViewProps } from 'react-native';
import { Lottie } from '../../animations/Lottie';
import { ringAnimations } from '../../animations/ringDocument';
import { useLabel } from '../../labels';
import { useTheme } from '../../theme/ThemeProvider';
import { changeColorLottie } from '../NorvelaButton/changeColorLottie';

export interface LoaderProps extends ViewProps {
  width?: number;
  height?: number;
  backgroundColor?: string;
  /** Further settings of the animation player. */
  lottieNativeProps?: Partial<LottieViewProps>;
}

/** Covers its parent and takes every press while something loads. */
export const Loader = memo(function Loader({
  width = 120,
  height = 120,
  backgroundColor,
  lottieNativeProps,
  ...rest
}: LoaderProps) {
  const { theme } = useTheme();
  const getLabel = useLabel();
  return (
    <View
      accessible
      role="progressbar"
      aria-busy
      accessibilityLabel={getLabel('loading')}
      style={[StyleSheet.absoluteFill, styles.cover, { backgroundColor: backgroundColor ?? theme.bg.base }]}
      {...rest}
    >
      <Lottie
        lottieProps={{
          source: ringAnimations.Loader3s,
          autoPlay: true,
          loop: true,
          // The front ring is deep violet, which would hardly be visible in the dark theme.
          colorFilters: [changeColorLottie('green ring 1', theme.textColor.primary)],
          style: { width, height },
          ...lottieNativeProps,
        }}
      />
    </View>
  );
});

const styles = StyleSheet.create({
  cover: { zIndex: 1, alignItems: 'center', justifyContent: 'center' },
});
