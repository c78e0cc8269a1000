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

/** Takes away what the toast of the design system says. */
export const hideToastNorvela = (): AppAction => ({
  type: actionTypesToast.HIDE_TOAST_NORVELA,
  payload: { showToast: false },
});

let lastMoment = 0;
/** No two have the same one, which tells them apart. */
const ownMoment = (): number => {
  const now = Date.now();
  lastMoment = Math.floor(lastMoment) === now ? lastMoment + 0.001 : now;
  return lastMoment;
};

/** The action that shows the toast of the design system; the toast takes itself away again. */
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

/** When the toast came that tells of money. */
let ofMoney: number | undefined;

const isOfMoneyShown = () => {
  const { showToast: isShown, shownAt } = store.getState().toast_norvela;
  return isShown === true && shownAt === ofMoney;
};

type Button = Omit<ToastContent, 'textToast'>;
const show = (textToast: string, button: Button = {}) =>
  store.dispatch(getToastNorvela(store.dispatch, { textToast, ...button }));

/** Shows it from anywhere, in the place of any other that doesn't tell of money. */
export function showToast(textToast: string, button?: Button, about?: Subject): void {
  inTurn({
    text: textToast,
    about,
    isBrief: true,
    hasRoom: () => !isOfMoneyShown(),
    show: () => {
      show(textToast, button);
      // On a public page over the lock it may stay.
      if (about !== 'lock' && (isAway() || !isLocked())) takeAwayOnce(isLockInFront);
    },
  });
}

/** For the screen that asks for the unlock, over which nobody else says anything. */
export const toastOfLock = (textToast: string): void => showToast(textToast, undefined, 'lock');

/** For what has become of the customer's money: nobody else reads it, and nothing covers it or takes its place. */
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

/** When the last one came that took the place of another. */
let atOnce: number | undefined;

/**
 * For what changes a payment that the customer is about to make: it would come too late afterwards. What stands there of money
 * is told again after it.
 */
export function toastAtOnce(textToast: string): void {
  const before = store.getState().toast_norvela;
  const isInterrupted = isOfMoneyShown() && before.shownAt !== atOnce;
  // Any other makes room by itself, or stays: the lock's is read before this one.
  if (isOfMoneyShown()) store.dispatch(hideToastNorvela());
  toastOfMoney(textToast, undefined, true);
  atOnce = store.getState().toast_norvela.shownAt;
  if (isInterrupted) toastOfMoney(before.textToast ?? '', before);
}

/** For a payment whose result isn't on the screen of whoever has made it. */
export const offerResult = (showResult: () => unknown): void =>
  toastOfMoney(i18n.t('earlier_payment_received'), {
    showOnPressText: true,
    onPressText: i18n.t('see_detail'),
    onPress: () => {
      store.dispatch(hideToastNorvela());
      showResult();
    },
  });

/** Somebody else may hold the phone that is locked while a toast stands. */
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
