import { Image } from 'expo-image';
import type { ImageStyle, StyleProp } from 'react-native';
import type { DrawingProps } from './Drawing.types';

/** As a picture a browser draws everything, and lets it do nothing. */
export const Drawing = ({ source, style, onError }: DrawingProps) => (
  <Image source={source} contentFit="cover" alt="" onError={onError} style={style as StyleProp<ImageStyle>} />
);
