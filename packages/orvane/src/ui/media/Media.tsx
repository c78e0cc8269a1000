import { type Theme, useTheme, useThemeAwareObject } from '@zelto/norvela';
import { Image } from 'expo-image';
import { useState } from 'react';
import { type DimensionValue, StyleSheet, View } from 'react-native';
import { host } from '../../host';
import { WalletIcon } from '../icons';
import { Drawing } from './Drawing';
import { getImgSource, isVector } from './mediaSource';

interface MediaProps {
  /** As the back end gives it: a web address, a "data:" address or a path in IPFS. */
  imgSrc?: string | null;
  /** Symbol of the collection. Some SVG pictures can be recognised only by this. */
  symbol?: string;
  height?: DimensionValue;
  /** Whether the picture is as high as it is wide. */
  isSquare?: boolean;
  radius?: number;
  /** Whether the whole picture is shown, with space around it, instead of being cropped. */
  isWhole?: boolean;
  /** For screen readers. Leave it out when the picture's name stands beside it. */
  label?: string;
}

/** The picture of a collectible or a badge. Without a picture, an icon in an empty frame. */
export function Media({
  imgSrc,
  symbol,
  height,
  isSquare = false,
  radius = 0,
  isWhole = false,
  label,
}: MediaProps) {
  const { theme } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  const [brokenSource, setBrokenSource] = useState<string>();
  const source = getImgSource(imgSrc, host.settings);
  const accessibilityProps = label
    ? ({ role: 'img', 'aria-label': label } as const)
    : ({ 'aria-hidden': true } as const);
  const frameStyle = [styles.frame, { borderRadius: radius }, isSquare ? styles.square : { height }];
  if (!source || brokenSource === source) {
    return (
      <View style={frameStyle} {...accessibilityProps}>
        <WalletIcon name="EmptyStateNFT" size={48} color={theme.stroke.neutralLight} />
      </View>
    );
  }
  const fit = isWhole ? 'contain' : 'cover';
  const handleError = () => setBrokenSource(source);
  return (
    <View style={frameStyle} {...accessibilityProps}>
      {isVector(source, symbol) ? (
        <Drawing key={source} source={source} fit={fit} style={styles.picture} onError={handleError} />
      ) : (
        <Image
          source={source}
          recyclingKey={source}
          contentFit={fit}
          accessibilityLabel=""
          onError={handleError}
          style={styles.picture}
        />
      )}
    </View>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    frame: {
      width: '100%',
      alignItems: 'center',
      justifyContent: 'center',
      overflow: 'hidden',
      backgroundColor: theme.bg.neutralDark,
    },
    square: { aspectRatio: 1 },
    picture: { width: '100%', height: '100%' },
  });
