import { memo, useState } from 'react';
import { type DimensionValue, Image, StyleSheet, View, type ViewProps } from 'react-native';
import { SvgXml } from 'react-native-svg';
import { UniversalCoin } from '@/assets/drawings/genericCoins';
import { useGetCoinImage } from './useGetCoinImage';

interface CachedCoinImageProps extends ViewProps {
  /** The ticker. */
  currency: string;
  /** URL of a picture for a coin without a logo, such as one that is listed only on the trading market. */
  picture?: string;
  width?: DimensionValue;
  height?: DimensionValue;
}

const genericCoin = <UniversalCoin width="100%" height="100%" />;

/** Logo of a coin. It is downloaded when it is first shown, and then kept on the device. */
export const CachedCoinImage = memo(function CachedCoinImage({
  currency,
  picture,
  width,
  height,
  style,
  ...viewProps
}: CachedCoinImageProps) {
  const { svgText, isLoading, hasLogo } = useGetCoinImage(currency);
  const [failedPicture, setFailedPicture] = useState<string>();

  const renderLogo = () => {
    if (svgText) {
      return (
        <SvgXml xml={svgText} width="100%" height="100%" fallback={genericCoin} onError={() => undefined} />
      );
    }
    if (picture && !hasLogo && picture !== failedPicture) {
      return (
        <Image source={{ uri: picture }} onError={() => setFailedPicture(picture)} style={styles.whole} />
      );
    }
    return genericCoin;
  };

  return (
    <View style={[styles.round, { width, height }, style]} {...viewProps}>
      {!isLoading && renderLogo()}
    </View>
  );
});

const styles = StyleSheet.create({
  /**
   * The SVGs of flags are made round by a mask. A browser doesn't apply the mask while a hidden screen
   * contains a mask with the same id, so the view is rounded too.
   */
  round: { borderRadius: 999, overflow: 'hidden' },
  whole: { width: '100%', height: '100%' },
});
