import { Image } from 'expo-image';
import type { ImageStyle, StyleProp } from 'react-native';
import type { DrawingProps } from './Drawing.types';

/** Shows an SVG in an image element: the browser renders the whole SVG but runs none of its scripts. */
export const Drawing = ({ source, fit, style, onError }: DrawingProps) => (
  <Image
    source={source}
    contentFit={fit}
    accessibilityLabel=""
    onError={onError}
    style={style as StyleProp<ImageStyle>}
  />
);
