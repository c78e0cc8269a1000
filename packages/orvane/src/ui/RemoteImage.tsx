import { TextView, useTheme } from '@zelto/norvela';
import { Image } from 'expo-image';
import { type ReactNode, useState } from 'react';
import { View } from 'react-native';

interface RemoteImageProps {
  /** The address of a bitmap or an SVG. */
  uri?: string;
  size: number;
  /** Shown if there is no address, or the image can't be loaded. */
  fallback?: ReactNode;
}

/** Round logo that is loaded from the web. */
export function RemoteImage({ uri, size, fallback = null }: RemoteImageProps) {
  const [brokenUri, setBrokenUri] = useState<string>();
  if (!uri || brokenUri === uri) return fallback;
  return (
    <Image
      source={uri}
      recyclingKey={uri}
      contentFit="contain"
      accessibilityLabel=""
      onError={() => setBrokenUri(uri)}
      style={{ width: size, height: size, borderRadius: size / 2 }}
    />
  );
}

interface TokenLogoProps {
  uri?: string;
  symbol: string;
  size?: number;
}

/** The logo of a token. If there is none, a coin with the first letters of its symbol. */
export const TokenLogo = ({ uri, symbol, size = 36 }: TokenLogoProps) => (
  <RemoteImage uri={uri} size={size} fallback={<GenericCoin symbol={symbol} size={size} />} />
);

export function GenericCoin({ symbol, size = 36 }: Pick<TokenLogoProps, 'symbol' | 'size'>) {
  const { theme } = useTheme();
  return (
    <View
      aria-hidden
      style={{
        width: size,
        height: size,
        borderRadius: size / 2,
        alignItems: 'center',
        justifyContent: 'center',
        backgroundColor: theme.bg.neutralDark,
      }}
    >
      <TextView fontSize={size < 30 ? 'BodyXS' : 'BodyS'} fontType="Bold">
        {symbol.slice(0, 3).toUpperCase()}
      </TextView>
    </View>
  );
}
