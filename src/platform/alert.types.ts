export interface AlertButton {
  text: string;
  style?: 'default' | 'cancel' | 'destructive';
  onPress?: () => void;
}

/** Closes the alert; undefined if the platform doesn't allow that. */
export type HideAlert = (() => void) | undefined;

export interface NativeAlert {
  message: string;
  subtitle?: string;
  buttons: AlertButton[];
  cancelable: boolean;
  /** Called when the alert is closed without pressing a button, if the platform allows that. */
  onDismiss?: () => void;
}
