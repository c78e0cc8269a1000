import { holdDialogs } from '@zelto/norvela';
import { alertBlocks, showNativeAlert } from '@/platform/alert';
import type { AlertButton } from '@/platform/alert.types';
import { type HapticPattern, playHaptic } from '@/platform/haptics';
import { setAlert } from '@/store/appActions';
import { store } from '@/store/store';
import { inTurn, isAway, isLocked, isLockInFront, type Subject } from './inTurn';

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
let read: string | undefined;

/**
 * Shows a native alert or, on Android and without a subtitle, a short message that disappears by itself. Only
 * one alert is shown at a time; `inTurn` decides which comes next.
 */
export async function pushAlert(
  message: string,
  kind: AlertKind | '' = 'ALERT_TYPE_ERROR',
  subtitle = '',
  buttons: AlertButton[] = [{ text: 'OK' }],
  { cancelable = false, about }: Options = {},
): Promise<void> {
  const text = `${message}\n${subtitle}`;
  if (!message || text === read) return;
  const blocks = alertBlocks(subtitle);
  const tell = (of = about) =>
    inTurn({ text, about: of, hasRoom: () => !blocks || !store.getState().app.alert, show });
  const show = () => {
    if (kind) playHaptic(HAPTICS[kind]);
    if (!blocks) {
      showNativeAlert({ message, subtitle, cancelable, buttons });
      return;
    }
    read = text;
    store.dispatch(setAlert(true));
    const isHidden = isAway() ? isLockInFront : isLocked;
    const wasHidden = isHidden();
    let hide: (() => void) | undefined;
    const close = () => {
      stopWatching();
      read = undefined;
      letDialogsIn();
      store.dispatch(setAlert(false));
      // The alert was closed by the lock, or by a press while the application was locked. The customer hasn't
      // read it, so it is shown again after the unlock.
      if (!wasHidden && isHidden()) tell('customer');
    };
    const stopWatching = store.subscribe(() => {
      if (wasHidden || !isHidden() || !hide) return;
      hide();
      close();
    });
    const pressed = buttons.map((button) => ({
      ...button,
      onPress: () => {
        try {
          button.onPress?.();
        } finally {
          close();
        }
      },
    }));
    const letDialogsIn = holdDialogs(() => {
      hide = showNativeAlert({ message, subtitle, cancelable, onDismiss: close, buttons: pressed });
    }, kind !== 'ALERT_TYPE_SUCCESS');
  };
  tell();
}

/** Says why no money has moved or, with `advice`, what to do if it isn't known whether money has moved. */
export const alertOfMoney = (message: string, advice?: string): Promise<void> =>
  pushAlert(message, advice ? 'ALERT_TYPE_WARNING' : 'ALERT_TYPE_ERROR', advice, undefined, {
    about: 'customer',
  });
