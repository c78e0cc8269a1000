import { blockDialogs } from '@zelto/norvela';
import { alertBlocks, showNativeAlert } from '@/platform/alert';
import type { AlertButton } from '@/platform/alert.types';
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
  const blocks = alertBlocks(subtitle);
  const queueAlert = (subject = about) =>
    showWhenVisible({ text, about: subject, hasRoom: () => !blocks || !store.getState().app.alert, show });
  const show = () => {
    if (kind) playHaptic(HAPTICS[kind]);
    if (!blocks) {
      showNativeAlert({ message, subtitle, cancelable, buttons });
      return;
    }
    shownText = text;
    store.dispatch(setAlert(true));
    const isHidden = isInBackground() ? isLockInFront : isLocked;
    const wasHidden = isHidden();
    let hide: (() => void) | undefined;
    const close = () => {
      stopWatching();
      shownText = undefined;
      unblockDialogs();
      store.dispatch(setAlert(false));
      // The alert was closed by the lock, or by a press while the application was locked. The customer hasn't
      // read it, so it is shown again after the unlock.
      if (!wasHidden && isHidden()) queueAlert('customer');
    };
    const stopWatching = store.subscribe(() => {
      if (wasHidden || !isHidden() || !hide) return;
      hide();
      close();
    });
    const closingButtons = buttons.map((button) => ({
      ...button,
      onPress: () => {
        try {
          button.onPress?.();
        } finally {
          close();
        }
      },
    }));
    const unblockDialogs = blockDialogs(() => {
      hide = showNativeAlert({ message, subtitle, cancelable, onDismiss: close, buttons: closingButtons });
    }, kind !== 'ALERT_TYPE_SUCCESS');
  };
  queueAlert();
}

/**
 * Shows why no money has moved. If it isn't known whether money has moved, `advice` tells the customer what
 * to do.
 */
export const showPaymentAlert = (message: string, advice?: string): Promise<void> =>
  pushAlert(message, advice ? 'ALERT_TYPE_WARNING' : 'ALERT_TYPE_ERROR', advice, undefined, {
    about: 'customer',
  });
