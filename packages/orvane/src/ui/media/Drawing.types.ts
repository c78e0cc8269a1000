import type { StyleProp, ViewStyle } from 'react-native';

export interface DrawingProps {
  source: string;
  fit: 'cover' | 'contain';
  style?: StyleProp<ViewStyle>;
  onError(): void;
}
