import { Image } from 'expo-image';
import type { ImageStyle, StyleProp } from 'react-native';
import type { DrawingProps } from './Drawing.types';

/** In an image element the browser draws the whole SVG, but runs no script of it. */
export const Drawing = ({ source, fit, style, onError }: DrawingProps) => (
  <Image
    source={source}
    contentFit={fit}
    accessibilityLabel=""
    onError={onError}
    style={style as StyleProp<ImageStyle>}
  />
);
