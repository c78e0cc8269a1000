import type { StyleProp, ViewStyle } from 'react-native';

export interface DrawingProps {
  source: string;
  style?: StyleProp<ViewStyle>;
  onError(): void;
}
