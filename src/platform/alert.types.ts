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
  /** The alert was closed without pressing a button, where the platform allows that. */
  onDismiss?: () => void;
}
