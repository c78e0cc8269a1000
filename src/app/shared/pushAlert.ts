import { holdDialogs } from '@zelto/norvela';
import { alertBlocks, showNativeAlert } from '@/platform/alert';
import type { AlertButton } from '@/platform/alert.types';
import { type HapticPattern, playHaptic } from '@/platform/haptics';
import { setAlert } from '@/store/appActions';
import { store } from '@/store/store';

type AlertKind = 'ALERT_TYPE_ERROR' | 'ALERT_TYPE_SUCCESS' | 'ALERT_TYPE_WARNING';

const HAPTICS: Record<AlertKind, HapticPattern> = {
  ALERT_TYPE_ERROR: 'notificationError',
  ALERT_TYPE_SUCCESS: 'notificationSuccess',
  ALERT_TYPE_WARNING: 'notificationWarning',
};

/**
 * A native alert, or a short message on Android where one sentence says it all. Of dialogs only one shows at a time:
 * several requests that fail together tell the user once.
 */
export async function pushAlert(
  message: string,
  kind: AlertKind | '' = 'ALERT_TYPE_ERROR',
  subtitle = '',
  buttons: AlertButton[] = [{ text: 'OK' }],
  options: { cancelable: boolean } = { cancelable: false },
): Promise<void> {
  if (!message) return;
  const blocks = alertBlocks(subtitle);
  if (blocks) {
    if (store.getState().app.alert) return;
    store.dispatch(setAlert(true));
  }
  if (kind) playHaptic(HAPTICS[kind]);
  const close = () => {
    letDialogsIn?.();
    store.dispatch(setAlert(false));
  };
  const show = () =>
    showNativeAlert({
      message,
      subtitle,
      cancelable: options.cancelable,
      onDismiss: close,
      buttons: buttons.map((button) => ({
        ...button,
        onPress: () => {
          try {
            button.onPress?.();
          } finally {
            close();
          }
        },
      })),
    });
  const letDialogsIn = blocks ? holdDialogs(show, kind !== 'ALERT_TYPE_SUCCESS') : undefined;
  if (!blocks) show();
}
