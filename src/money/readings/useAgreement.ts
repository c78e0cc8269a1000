import { NavigationContext } from '@react-navigation/native';
import { since } from '@zelto/core-library';
import { use, useEffect, useEffectEvent, useLayoutEffect, useRef } from 'react';
import { isLate, isPaying } from '@/api/underWay';
import { isLock, openRouteKey } from '@/app/shared/navigation';
import { toastAtOnce } from '@/app/shared/toast';
import { i18n } from '@/i18n/i18n';
import { type Fact, isSame } from './facts';
import { stateOfAll } from './readingState';
import { useLiveScreen } from './useReadings';

type Facts<Shown> = { [Name in keyof Shown]: Fact<Shown[Name]> };

/**
 * In milliseconds. A press this soon after a change doesn't count, because it was meant for what the screen
 * showed before.
 */
const READING = 500;

/**
 * Returns a function that tells whether a press still counts. If the customer has left the screen since, or
 * the phone was asleep, it doesn't, and a toast says that nothing was sent.
 */
export function notePress(isOver = isLock): () => boolean {
  const screen = openRouteKey(isOver);
  const pressedAt = Date.now();
  return () => {
    const counts = openRouteKey(isOver) === screen && !isLate(pressedAt);
    if (!counts) toastAtOnce(i18n.t('payment_not_sent'));
    return counts;
  };
}

const hasChanged = (before: Fact<unknown> | undefined, now: Fact<unknown>): boolean =>
  before?.value !== undefined &&
  !now.isPrice &&
  isSame(before.about, now.about) &&
  !isSame(before.value, now.value);

/**
 * For a screen on which customers agree to something, and which may have been open for hours. The screen
 * takes all data that can change without the customer from `shown`, so that a press only counts if none of it
 * has changed. Otherwise the customer is told, sees the new data, and presses again. They are also told if
 * the data changes while they are looking at it.
 *
 * ```tsx
 * const { shown, reading, holds } = useAgreement({ fees: useFees(way), receiver: useReceiver(key) });
 * if (!shown) return <Missing {...reading} />;
 * const confirm = () => create({ holds, send: … });
 * ```
 */
export function useAgreement<Shown extends object>(facts: Facts<Shown>) {
  useLiveScreen();
  const all = Object.values<Fact<unknown>>(facts);
  const missing = all.filter(({ value }) => value === undefined).map(({ reading }) => reading);
  const values = Object.fromEntries(
    Object.entries<Fact<unknown>>(facts).map(([name, { value }]) => [name, value]),
  );

  const navigation = use(NavigationContext);
  /** The facts that the customer has seen, or was told of. */
  const seen = useRef<readonly Fact<unknown>[]>([]);
  const toldAt = useRef(Number.NEGATIVE_INFINITY);
  const tellOfChange = (changedKey = 'terms_have_changed') => {
    toldAt.current = Date.now();
    toastAtOnce(i18n.t(changedKey));
  };
  const look = () => {
    if (missing.length > 0 || navigation?.isFocused() === false) return;
    // While a payment is running, what the customer has agreed to stays valid. The payment may be another
    // screen's, so changes here are reported after it.
    if (isPaying() && seen.current.length > 0) return;
    const changed = all.find((fact, index) => hasChanged(seen.current[index], fact));
    seen.current = all;
    if (changed) tellOfChange(changed.changedKey);
  };
  const lookAgain = useEffectEvent(look);
  useLayoutEffect(() => lookAgain());
  useEffect(() => navigation?.addListener('focus', () => lookAgain()), [navigation]);

  /**
   * Whether the agreement still holds; call it before the request. If it returns false, the customer has been
   * told why.
   */
  const holds = async (): Promise<boolean> => {
    look();
    if (since(toldAt.current) < READING) return false;
    const told = toldAt.current;
    const counts = notePress();
    const now = await Promise.all(all.map(({ readNow }) => readNow())).catch(() => undefined);
    if (!counts()) return false;
    const changed = now && all.find(({ value }, index) => !isSame(value, now[index]));
    if (now && !changed) return true;
    if (changed) {
      seen.current = all.map((fact, index) => ({ ...fact, value: now[index] }));
      // The screen may have shown and reported the change by now.
      if (told === toldAt.current) tellOfChange(changed.changedKey);
    } else toastAtOnce(i18n.t('terms_not_loaded'));
    return false;
  };

  return {
    /** Undefined while any fact is missing. */
    shown: missing.length === 0 ? (values as Shown) : undefined,
    reading: {
      state: stateOfAll(missing.map(({ state }) => state)),
      retry: () => Promise.all(missing.map(({ retry }) => retry())),
      reason: missing.find(({ reason }) => reason)?.reason,
    },
    holds,
  };
}
