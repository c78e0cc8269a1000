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

/** What the alert says that waits to be read. */
let read: string | undefined;

/**
 * A native alert, or a short message on Android where one sentence says it all. One shows at a time and the others wait:
 * `inTurn` says who goes first.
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
      // The lock has come over it, or whoever holds the phone has closed it there: its customer hasn't read it.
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

/** Why no money has moved, or what to do when nobody knows whether it has. */
export const alertOfMoney = (message: string, advice?: string): Promise<void> =>
  pushAlert(message, advice ? 'ALERT_TYPE_WARNING' : 'ALERT_TYPE_ERROR', advice, undefined, {
    about: 'customer',
  });
