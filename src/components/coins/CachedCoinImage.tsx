import { memo } from 'react';
import { type DimensionValue, View, type ViewProps } from 'react-native';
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

/** The logo of a coin, kept on the device from its first display on. */
export const CachedCoinImage = memo(function CachedCoinImage({
  currency,
  width,
  height,
  style,
  ...box
}: CachedCoinImageProps) {
  const { svgText, isLoading } = useGetCoinImage(currency);
  return (
    <View style={[{ width, height }, style]} {...box}>
      {!isLoading &&
        (svgText ? (
          <SvgXml xml={svgText} width="100%" height="100%" fallback={genericCoin} onError={() => undefined} />
        ) : (
          genericCoin
        ))}
    </View>
  );
});
