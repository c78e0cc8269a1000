import { NavigationContext } from '@react-navigation/native';
import { elapsedSince } from '@zelto/core-library';
import { use, useEffect, useEffectEvent, useLayoutEffect, useRef } from 'react';
import { isPaying, isTooLateToSend } from '@/api/pendingPayments';
import { isLockScreen, routeKeyBelowLock } from '@/app/shared/navigation';
import { showToastNow } from '@/app/shared/toast';
import { i18n } from '@/i18n/i18n';
import { type ConfirmationValue, isSame } from './confirmationValues';
import { combineStates } from './resourceState';
import { useAutoRefresh } from './useResources';

type ConfirmationValues<Shown> = { [Name in keyof Shown]: ConfirmationValue<Shown[Name]> };

/**
 * In milliseconds. A press this soon after a change is ignored, because it was meant for what the screen
 * showed before.
 */
const IGNORE_PRESS_MS = 500;

/**
 * Returns a function that tells whether a press is still valid. If the customer has left the screen since the
 * press, or the phone was asleep, it returns false and shows a toast that says that nothing was sent.
 */
export function createPressCheck(isIgnoredRoute = isLockScreen): () => boolean {
  const screen = routeKeyBelowLock(isIgnoredRoute);
  const pressedAt = Date.now();
  return () => {
    const isValid = routeKeyBelowLock(isIgnoredRoute) === screen && !isTooLateToSend(pressedAt);
    if (!isValid) showToastNow(i18n.t('payment_not_sent'));
    return isValid;
  };
}

const hasChanged = (
  before: ConfirmationValue<unknown> | undefined,
  now: ConfirmationValue<unknown>,
): boolean =>
  before?.value !== undefined &&
  !now.isPrice &&
  isSame(before.about, now.about) &&
  !isSame(before.value, now.value);

/**
 * For a screen on which customers agree to something, and which may have been open for hours. The screen
 * takes all data that can change without the customer from `shown`. A press is only accepted if none of it
 * has changed. Otherwise the customer sees a message and the new data, and has to press again. The message
 * also appears if the data changes while the customer is looking at it.
 *
 * ```tsx
 * const { shown, loadState, isStillValid } = useConfirmationValues({
 *   fees: useFees(way),
 *   receiver: useReceiver(key),
 * });
 * if (!shown) return <LoadingOrError {...loadState} />;
 * const confirm = () => create({ isStillValid, send: … });
 * ```
 */
export function useConfirmationValues<Shown extends object>(confirmationValues: ConfirmationValues<Shown>) {
  useAutoRefresh();
  const all = Object.values<ConfirmationValue<unknown>>(confirmationValues);
  const missing = all.filter(({ value }) => value === undefined).map(({ loadState }) => loadState);
  const values = Object.fromEntries(
    Object.entries<ConfirmationValue<unknown>>(confirmationValues).map(([name, { value }]) => [name, value]),
  );

  const navigation = use(NavigationContext);
  /** The values that the customer has seen, or was told of. */
  const seen = useRef<readonly ConfirmationValue<unknown>[]>([]);
  const notifiedAt = useRef(Number.NEGATIVE_INFINITY);
  const showChangeMessage = (changedKey = 'terms_have_changed') => {
    notifiedAt.current = Date.now();
    showToastNow(i18n.t(changedKey));
  };
  const checkForChanges = () => {
    if (missing.length > 0 || navigation?.isFocused() === false) return;
    // While a payment is running, what the customer has agreed to stays valid. The payment may be another
    // screen's, so changes here are reported after it.
    if (isPaying() && seen.current.length > 0) return;
    const changed = all.find((item, index) => hasChanged(seen.current[index], item));
    seen.current = all;
    if (changed) showChangeMessage(changed.changedKey);
  };
  const recheckChanges = useEffectEvent(checkForChanges);
  useLayoutEffect(() => recheckChanges());
  useEffect(() => navigation?.addListener('focus', () => recheckChanges()), [navigation]);

  /**
   * Whether the agreement still holds; call it before the request. If it returns false, the customer has been
   * told why.
   */
  const isStillValid = async (): Promise<boolean> => {
    checkForChanges();
    if (elapsedSince(notifiedAt.current) < IGNORE_PRESS_MS) return false;
    const lastNotifiedAt = notifiedAt.current;
    const isPressValid = createPressCheck();
    const currentValues = await Promise.all(all.map(({ fetchFresh }) => fetchFresh())).catch(() => undefined);
    if (!isPressValid()) return false;
    const changed = currentValues && all.find(({ value }, index) => !isSame(value, currentValues[index]));
    if (currentValues && !changed) return true;
    if (changed) {
      seen.current = all.map((item, index) => ({ ...item, value: currentValues[index] }));
      // The screen may have shown and reported the change by now.
      if (lastNotifiedAt === notifiedAt.current) showChangeMessage(changed.changedKey);
    } else showToastNow(i18n.t('terms_not_loaded'));
    return false;
  };

  return {
    /** Undefined while any value is missing. */
    shown: missing.length === 0 ? (values as Shown) : undefined,
    loadState: {
      state: combineStates(missing.map(({ state }) => state)),
      retry: () => Promise.all(missing.map(({ retry }) => retry())),
      reason: missing.find(({ reason }) => reason)?.reason,
    },
    isStillValid,
  };
}
