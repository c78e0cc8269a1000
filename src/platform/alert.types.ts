export interface AlertButton {
  text: string;
  style?: 'default' | 'cancel' | 'destructive';
  onPress?: () => void;
}

export interface NativeAlert {
  message: string;
  subtitle?: string;
  buttons: AlertButton[];
  cancelable: boolean;
  /** It has gone without an answer, where the platform lets it. */
  onDismiss?: () => void;
}
