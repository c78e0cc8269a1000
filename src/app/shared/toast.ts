import { i18n } from '@/i18n/i18n';
import { actionTypesToast } from '@/store/constants/actionTypesToast';
import type { AppAction } from '@/store/slice';
import { store } from '@/store/store';
import { inTurn, isAway, isLocked, isLockInFront, type Subject } from './inTurn';
import { isLock, openRouteName } from './navigation';

export interface ToastContent {
  textToast: string;
  showOnPressText?: boolean;
  onPressText?: string;
  onPress?: () => void;
}

/** Hides the toast of the design system. */
export const hideToastNorvela = (): AppAction => ({
  type: actionTypesToast.HIDE_TOAST_NORVELA,
  payload: { showToast: false },
});

let lastMoment = 0;
/** Returns the current time in milliseconds. No two toasts get the same one, so it identifies them. */
const ownMoment = (): number => {
  const now = Date.now();
  lastMoment = Math.floor(lastMoment) === now ? lastMoment + 0.001 : now;
  return lastMoment;
};

/** Returns the action that shows the toast of the design system. The toast hides itself after a while. */
export function getToastNorvela(dispatch: (action: AppAction) => unknown, content: ToastContent): AppAction {
  return {
    type: actionTypesToast.SHOW_TOAST_NORVELA,
    payload: {
      ...content,
      showToast: true,
      shownAt: ownMoment(),
      atTop: isLock({ name: openRouteName() ?? '' }),
      onClose: () => dispatch(hideToastNorvela()),
    },
  };
}

/** `shownAt` of the last toast about money. */
let ofMoney: number | undefined;

const isOfMoneyShown = () => {
  const { showToast: isShown, shownAt } = store.getState().toast_norvela;
  return isShown === true && shownAt === ofMoney;
};

type Button = Omit<ToastContent, 'textToast'>;
const show = (textToast: string, button: Button = {}) =>
  store.dispatch(getToastNorvela(store.dispatch, { textToast, ...button }));

/** Shows a toast from anywhere. It replaces any other toast, except one about money. */
export function showToast(textToast: string, button?: Button, about?: Subject): void {
  inTurn({
    text: textToast,
    about,
    isBrief: true,
    hasRoom: () => !isOfMoneyShown(),
    show: () => {
      show(textToast, button);
      // While locked and in use, only a public screen over the PIN screen shows toasts: they may stay.
      if (about !== 'lock' && (isAway() || !isLocked())) takeAwayOnce(isLockInFront);
    },
  });
}

/** Shows a toast of the PIN screen, over which no other screen's toasts appear. */
export const toastOfLock = (textToast: string): void => showToast(textToast, undefined, 'lock');

/**
 * Shows a toast about what has happened to the customer's money. It waits until the application is unlocked
 * and no alert covers it, and no other toast replaces it.
 */
export function toastOfMoney(textToast: string, button?: Button, isUrgent = false): void {
  inTurn({
    text: textToast,
    about: 'customer',
    isBrief: true,
    isUrgent,
    hasRoom: () => !store.getState().app.alert && !isOfMoneyShown(),
    show: () => {
      show(textToast, button);
      ofMoney = store.getState().toast_norvela.shownAt;
      takeAwayOnce(isLocked, () => toastOfMoney(textToast, button));
    },
  });
}

/** `shownAt` of the last toast from `toastAtOnce`. */
let atOnce: number | undefined;

/**
 * Shows a toast about a change of the payment that the customer is about to make, which would be useless
 * afterwards. If it replaces a toast about money, that one is shown again later.
 */
export function toastAtOnce(textToast: string): void {
  const before = store.getState().toast_norvela;
  const isInterrupted = isOfMoneyShown() && before.shownAt !== atOnce;
  // Other toasts need no hiding: they are replaced, except the PIN screen's, which is read first.
  if (isOfMoneyShown()) store.dispatch(hideToastNorvela());
  toastOfMoney(textToast, undefined, true);
  atOnce = store.getState().toast_norvela.shownAt;
  if (isInterrupted) toastOfMoney(before.textToast ?? '', before);
}

/** Offers the result of a payment in a toast, for customers who are on another screen when it ends. */
export const offerResult = (showResult: () => unknown): void =>
  toastOfMoney(i18n.t('earlier_payment_received'), {
    showOnPressText: true,
    onPressText: i18n.t('see_detail'),
    onPress: () => {
      store.dispatch(hideToastNorvela());
      showResult();
    },
  });

/**
 * Hides the current toast as soon as `isHidden` returns true, because somebody else may hold the locked
 * phone. Then calls `tellAgain`.
 */
function takeAwayOnce(isHidden: () => boolean, tellAgain?: () => void): void {
  const { shownAt } = store.getState().toast_norvela;
  const stop = store.subscribe(() => {
    const toast = store.getState().toast_norvela;
    const stands = toast.showToast === true && toast.shownAt === shownAt;
    if (stands && !isHidden()) return;
    stop();
    if (!stands) return;
    store.dispatch(hideToastNorvela());
    tellAgain?.();
  });
}
