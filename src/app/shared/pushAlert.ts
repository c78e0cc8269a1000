import { blockDialogs } from '@zelto/norvela';
import { isBlockingAlert, showNativeAlert } from '@/platform/alert';
import type { AlertButton, NativeAlert } from '@/platform/alert.types';
import { type HapticPattern, playHaptic } from '@/platform/haptics';
import { setAlert } from '@/store/appActions';
import { store } from '@/store/store';
import { isInBackground, isLocked, isLockInFront, type Subject, showWhenVisible } from './showWhenVisible';

type AlertKind = 'ALERT_TYPE_ERROR' | 'ALERT_TYPE_SUCCESS' | 'ALERT_TYPE_WARNING';

const HAPTICS: Record<AlertKind, HapticPattern> = {
  ALERT_TYPE_ERROR: 'notificationError',
  ALERT_TYPE_SUCCESS: 'notificationSuccess',
  ALERT_TYPE_WARNING: 'notificationWarning',
};

interface Options {
  cancelable?: boolean;
  about?: Subject;
}

/** The text of the alert that is on the screen. */
let shownText: string | undefined;

/**
 * Shows a native alert or, on Android and without a subtitle, a short message that disappears by itself. Only
 * one alert is shown at a time; `showWhenVisible` decides which comes next.
 */
export async function pushAlert(
  message: string,
  kind: AlertKind | '' = 'ALERT_TYPE_ERROR',
  subtitle = '',
  buttons: AlertButton[] = [{ text: 'OK' }],
  { cancelable = false, about }: Options = {},
): Promise<void> {
  const text = `${message}\n${subtitle}`;
  if (!message || text === shownText) return;

  const isBlocking = isBlockingAlert(subtitle);
  const hasRoom = () => !isBlocking || !store.getState().app.alert;
  const queueAlert = (subject = about) => showWhenVisible({ text, about: subject, hasRoom, show });
  const show = () => {
    if (kind) playHaptic(HAPTICS[kind]);
    const alert = { message, subtitle, cancelable, buttons };
    if (!isBlocking) {
      showNativeAlert(alert);
      return;
    }
    shownText = text;
    showBlockingAlert(alert, {
      closesNotices: kind !== 'ALERT_TYPE_SUCCESS',
      onClosedUnread: () => queueAlert('customer'),
    });
  };
  queueAlert();
}

interface BlockingAlertOptions {
  /** Whether an open dialog that only informs the customer is closed for the alert. */
  closesNotices: boolean;
  /** Called if the lock closes the alert, or if it is closed by a press while the application is locked. */
  onClosedUnread: () => void;
}

/** Shows an alert that holds back all other alerts and dialogs until it is closed. */
function showBlockingAlert(
  alert: NativeAlert,
  { closesNotices, onClosedUnread }: BlockingAlertOptions,
): void {
  store.dispatch(setAlert(true));
  // In the background `isLocked` is true even before the PIN screen opens, so only an open one counts.
  const isHidden = isInBackground() ? isLockInFront : isLocked;
  const wasHidden = isHidden();
  let hideAlert: (() => void) | undefined;

  const handleClose = () => {
    unsubscribe();
    shownText = undefined;
    unblockDialogs();
    store.dispatch(setAlert(false));
    if (!wasHidden && isHidden()) onClosedUnread();
  };
  const unsubscribe = store.subscribe(() => {
    if (wasHidden || !isHidden() || !hideAlert) return;
    hideAlert();
    handleClose();
  });
  const buttons = alert.buttons.map((button) => ({
    ...button,
    onPress: () => {
      try {
        button.onPress?.();
      } finally {
        handleClose();
      }
    },
  }));
  const unblockDialogs = blockDialogs({
    onFree: () => {
      hideAlert = showNativeAlert({ ...alert, buttons, onDismiss: handleClose });
    },
    closesNotices,
  });
}

/**
 * Shows why no money has moved. If it isn't known whether money has moved, `advice` tells the customer what
 * to do.
 */
export const showPaymentAlert = (message: string, advice?: string): Promise<void> =>
  pushAlert(message, advice ? 'ALERT_TYPE_WARNING' : 'ALERT_TYPE_ERROR', advice, undefined, {
    about: 'customer',
  });
