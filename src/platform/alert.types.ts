export interface AlertButton {
  text: string;
  style?: 'default' | 'cancel' | 'destructive';
  onPress?: () => void;
}

/** Takes the alert away, where the platform allows that. */
export type HideAlert = (() => void) | undefined;

export interface NativeAlert {
  message: string;
  subtitle?: string;
  buttons: AlertButton[];
  cancelable: boolean;
  /** The alert was closed without pressing a button, where the platform allows that. */
  onDismiss?: () => void;
}
