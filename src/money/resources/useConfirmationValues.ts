import { NavigationContext } from '@react-navigation/native';
import { elapsedSince } from '@zelto/core-library';
import { use, useEffect, useEffectEvent, useLayoutEffect, useRef } from 'react';
import { isPaying, isTooLateToSend } from '@/api/pendingPayments';
import { getRouteKeyBelowLock, isLockScreen } from '@/app/shared/navigation';
import { hideToast, showToastNow } from '@/app/shared/toast';
import { i18n } from '@/i18n/i18n';
import { type ConfirmationValue, isDeepEqual } from './confirmationValues';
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
  const initialScreenKey = getRouteKeyBelowLock(isIgnoredRoute);
  const pressedAt = Date.now();
  return () => {
    const isSameScreen = getRouteKeyBelowLock(isIgnoredRoute) === initialScreenKey;
    const isValid = isSameScreen && !isTooLateToSend(pressedAt);
    if (!isValid) showToastNow(i18n.t('payment_not_sent'));
    return isValid;
  };
}

/** Whether the customer has to be told that a value has changed. */
const hasChanged = (
  previous: ConfirmationValue<unknown> | undefined,
  current: ConfirmationValue<unknown>,
): boolean =>
  previous?.value !== undefined &&
  !current.isPrice &&
  isDeepEqual(previous.about, current.about) &&
  !isDeepEqual(previous.value, current.value);

/**
 * For a screen on which customers agree to something, and which may have been open for hours. The screen
 * takes all data that can change without the customer from `shown`. A press is only accepted if none of it
 * has changed. Otherwise the customer sees a message and the new data, and has to press again. The message
 * also appears if the data changes while the customer is looking at it.
 *
 * ```tsx
 * const { shown, loadState, isStillValid } = useConfirmationValues({
 *   fees: useFees({ gateway, action: 'WITHDRAWAL' }),
 *   destination: useCashOutDestinyAccount(withdrawal),
 * });
 * if (!shown) return <LoadingOrError {...loadState} />;
 * const confirm = () => create({ isStillValid, send: … });
 * ```
 */
export function useConfirmationValues<Shown extends object>(confirmationValues: ConfirmationValues<Shown>) {
  useAutoRefresh();
  const items = Object.values<ConfirmationValue<unknown>>(confirmationValues);
  const missingLoadStates = items
    .filter(({ value }) => value === undefined)
    .map(({ loadState }) => loadState);
  const valuesByName = Object.fromEntries(
    Object.entries<ConfirmationValue<unknown>>(confirmationValues).map(([name, { value }]) => [name, value]),
  );

  const navigation = use(NavigationContext);
  /** The values that the customer has last seen, or was told of. */
  const reportedItems = useRef<readonly ConfirmationValue<unknown>[]>([]);
  const notifiedAt = useRef(Number.NEGATIVE_INFINITY);

  const showChangeMessage = (changedKey = 'terms_have_changed') => {
    notifiedAt.current = Date.now();
    showToastNow(i18n.t(changedKey));
  };
  const checkForChanges = () => {
    if (missingLoadStates.length > 0 || navigation?.isFocused() === false) return;
    // While a payment is running, what the customer has agreed to stays valid. The payment may be another
    // screen's, so changes here are reported after it.
    if (isPaying() && reportedItems.current.length > 0) return;
    const changedItem = items.find((item, index) => hasChanged(reportedItems.current[index], item));
    reportedItems.current = items;
    if (changedItem) showChangeMessage(changedItem.changedKey);
  };
  const recheckChanges = useEffectEvent(checkForChanges);
  useLayoutEffect(() => recheckChanges());
  useEffect(() => navigation?.addListener('focus', () => recheckChanges()), [navigation]);

  /**
   * Whether the customer's agreement is still valid. Call it before the request. If it resolves to false, the
   * customer has been told why.
   */
  const isStillValid = async (): Promise<boolean> => {
    checkForChanges();
    if (elapsedSince(notifiedAt.current) < IGNORE_PRESS_MS) return false;

    const lastNotifiedAt = notifiedAt.current;
    const isPressValid = createPressCheck();
    const freshValues = await Promise.all(items.map(({ fetchFresh }) => fetchFresh())).catch(() => undefined);
    if (!isPressValid()) return false;
    if (!freshValues) {
      showToastNow(i18n.t('terms_not_loaded'));
      return false;
    }

    const changedItem = items.find(({ value }, index) => !isDeepEqual(value, freshValues[index]));
    if (!changedItem) {
      // Over the result, a message about an earlier press would ask for a second payment.
      const changedKeys = items.map(({ changedKey = 'terms_have_changed' }) => changedKey);
      for (const key of [...changedKeys, 'terms_not_loaded', 'payment_not_sent']) hideToast(i18n.t(key));
      return true;
    }
    reportedItems.current = items.map((item, index) => ({ ...item, value: freshValues[index] }));
    // Fresh data also renders the screen again, which may have reported the change already.
    if (lastNotifiedAt === notifiedAt.current) showChangeMessage(changedItem.changedKey);
    return false;
  };

  return {
    /** Undefined while any value is missing. */
    shown: missingLoadStates.length === 0 ? (valuesByName as Shown) : undefined,
    loadState: {
      state: combineStates(missingLoadStates.map(({ state }) => state)),
      retry: () => Promise.all(missingLoadStates.map(({ retry }) => retry())),
      reason: missingLoadStates.find(({ reason }) => reason)?.reason,
    },
    isStillValid,
  };
}
