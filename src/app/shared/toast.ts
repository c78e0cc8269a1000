import { i18n } from '@/i18n/i18n';
import { actionTypesToast } from '@/store/constants/actionTypesToast';
import type { AppAction } from '@/store/slice';
import { store } from '@/store/store';
import { getOpenRouteName, isLockScreen } from './navigation';
import {
  dropPendingMessage,
  isInBackground,
  isLocked,
  isLockInFront,
  type Subject,
  showWhenVisible,
} from './showWhenVisible';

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

let lastUniqueTime = 0;

/**
 * Returns the current time in milliseconds, which identifies a toast. Toasts of the same millisecond get
 * different fractions.
 */
const getUniqueTime = (): number => {
  const now = Date.now();
  const isTaken = Math.floor(lastUniqueTime) === now;
  lastUniqueTime = isTaken ? lastUniqueTime + 0.001 : now;
  return lastUniqueTime;
};

/** Returns the action that shows the toast of the design system. The toast hides itself after a while. */
export function getToastNorvela(dispatch: (action: AppAction) => unknown, content: ToastContent): AppAction {
  return {
    type: actionTypesToast.SHOW_TOAST_NORVELA,
    payload: {
      ...content,
      showToast: true,
      shownAt: getUniqueTime(),
      atTop: isLockScreen({ name: getOpenRouteName() ?? '' }),
      onClose: () => dispatch(hideToastNorvela()),
    },
  };
}

/** `shownAt` of the last toast about money. */
let moneyToastShownAt: number | undefined;

const isMoneyToastShown = () => {
  const { showToast: isShown, shownAt } = store.getState().toast_norvela;
  return isShown === true && shownAt === moneyToastShownAt;
};

/** Hides the current toast, unless it is about money. */
export function hideMinorToast(): void {
  if (!isMoneyToastShown()) store.dispatch(hideToastNorvela());
}

type Button = Omit<ToastContent, 'textToast'>;

/** Shows a toast from anywhere. It replaces any other toast, except one about money. */
export function showToast(textToast: string, { about, ...button }: Button & { about?: Subject } = {}): void {
  showWhenVisible({
    text: textToast,
    about,
    isBrief: true,
    hasRoom: () => !isMoneyToastShown(),
    show: () => {
      store.dispatch(getToastNorvela(store.dispatch, { textToast, ...button }));
      // If the application is locked and in use, the toast comes from a public screen over the PIN screen,
      // and may stay.
      if (about !== 'lock' && (isInBackground() || !isLocked())) hideToastWhen(isLockInFront);
    },
  });
}

/** Hides the toast with this text, if it is still shown or waiting. */
export function hideToast(textToast: string): void {
  dropPendingMessage(textToast);
  const toast = store.getState().toast_norvela;
  if (toast.showToast && toast.textToast === textToast) store.dispatch(hideToastNorvela());
}

/** Shows a toast of the PIN screen, over which no other screen's toasts appear. */
export const showLockToast = (textToast: string): void => showToast(textToast, { about: 'lock' });

/**
 * Shows a toast about what has happened to the customer's money. It waits until the application is unlocked
 * and no alert covers it, and only `showToastNow` replaces it.
 */
export function showPaymentToast(
  textToast: string,
  { isUrgent = false, ...button }: Button & { isUrgent?: boolean } = {},
): void {
  showWhenVisible({
    text: textToast,
    about: 'customer',
    isBrief: true,
    isUrgent,
    hasRoom: () => !store.getState().app.alert && !isMoneyToastShown(),
    show: () => {
      store.dispatch(getToastNorvela(store.dispatch, { textToast, ...button }));
      moneyToastShownAt = store.getState().toast_norvela.shownAt;
      hideToastWhen(isLocked, () => showPaymentToast(textToast, button));
    },
  });
}

/** `shownAt` of the last toast from `showToastNow`. */
let urgentToastShownAt: number | undefined;

/**
 * Shows a toast about the payment that the customer is about to make, for example because its fee has
 * changed. It replaces other toasts, because it would be useless after the payment. If it replaces a toast
 * about money, that one is shown again later.
 */
export function showToastNow(textToast: string): void {
  const previousToast = store.getState().toast_norvela;
  const isInterrupted = isMoneyToastShown() && previousToast.shownAt !== urgentToastShownAt;
  // Only a toast about money has to be hidden first, because no other toast replaces it. While the
  // application is locked, the new toast waits.
  if (isMoneyToastShown()) store.dispatch(hideToastNorvela());
  showPaymentToast(textToast, { isUrgent: true });
  urgentToastShownAt = store.getState().toast_norvela.shownAt;
  if (isInterrupted) showPaymentToast(previousToast.textToast ?? '', previousToast);
}

/**
 * Offers the result of a payment in a toast, for customers who are on another screen when it ends. The text
 * doesn't name the result, because the exchange may have cancelled the payment at once.
 */
export const showResultToast = (showResult: () => unknown): void =>
  showPaymentToast(i18n.t('earlier_payment_update'), {
    showOnPressText: true,
    onPressText: i18n.t('see_detail'),
    onPress: () => {
      store.dispatch(hideToastNorvela());
      showResult();
    },
  });

/**
 * Hides the current toast as soon as `isHidden` returns true, because somebody else may hold the locked
 * phone. Then calls `showAgain`.
 */
function hideToastWhen(isHidden: () => boolean, showAgain?: () => void): void {
  const { shownAt } = store.getState().toast_norvela;
  const unsubscribe = store.subscribe(() => {
    const toast = store.getState().toast_norvela;
    const isShown = toast.showToast === true && toast.shownAt === shownAt;
    if (isShown && !isHidden()) return;
    unsubscribe();
    if (!isShown) return;
    store.dispatch(hideToastNorvela());
    showAgain?.();
  });
}
