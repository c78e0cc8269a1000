import { memo, useState } from 'react';
import { type DimensionValue, Image, StyleSheet, View, type ViewProps } from 'react-native';
import { SvgXml } from 'react-native-svg';
import { UniversalCoin } from '@/assets/drawings/genericCoins';
import { useGetCoinImage } from './useGetCoinImage';

interface CachedCoinImageProps extends ViewProps {
  /** The ticker. */
  currency: string;
  width?: DimensionValue;
  height?: DimensionValue;
}

const genericCoin = <UniversalCoin width="100%" height="100%" />;

/** Logo of a coin. It is downloaded when it is first shown, and then kept on the device. */
export const CachedCoinImage = memo(function CachedCoinImage({
  currency,
  width,
  height,
  style,
  ...box
}: CachedCoinImageProps) {
  const { svgText, isLoading, marketPicture } = useGetCoinImage(currency);
  const [broken, setBroken] = useState<string>();
  return (
    <View style={[styles.round, { width, height }, style]} {...box}>
      {!isLoading &&
        (svgText ? (
          <SvgXml xml={svgText} width="100%" height="100%" fallback={genericCoin} onError={() => undefined} />
        ) : marketPicture && marketPicture !== broken ? (
          <Image
            source={{ uri: marketPicture }}
            onError={() => setBroken(marketPicture)}
            style={styles.whole}
          />
        ) : (
          genericCoin
        ))}
    </View>
  );
});

/**
 * The SVGs of flags are made round by a mask. A browser doesn't apply the mask while a hidden screen contains
 * a mask with the same id, so the view is rounded too.
 */
const styles = StyleSheet.create({
  round: { borderRadius: 999, overflow: 'hidden' },
  whole: { width: '100%', height: '100%' },
});
