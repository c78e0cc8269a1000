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

/** Milliseconds. Nobody agrees sooner to what has just become another: such a press was meant for what stood there before. */
const READING = 500;

/**
 * The answered function tells whether a press still counts. When its screen was left since, or the phone has lain away, the
 * customer hears that nothing was sent.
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
 * For a screen on which customers agree to something, and which may have stood for hours. It draws whatever others can change
 * from `shown` alone, so that a press counts only while all of it is still so. Otherwise the customer is told, sees what is new,
 * and presses again. They are told, too, when it changes before their eyes.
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
  /** What the customer has seen or was told of. */
  const seen = useRef<readonly Fact<unknown>[]>([]);
  const toldAt = useRef(Number.NEGATIVE_INFINITY);
  const tellOfChange = (changedKey = 'terms_have_changed') => {
    toldAt.current = Date.now();
    toastAtOnce(i18n.t(changedKey));
  };
  const look = () => {
    if (missing.length > 0 || navigation?.isFocused() === false) return;
    // While a payment is on its way, what was agreed to counts. It may be another screen's: what changes here is told after it.
    if (isPaying() && seen.current.length > 0) return;
    const changed = all.find((fact, index) => hasChanged(seen.current[index], fact));
    seen.current = all;
    if (changed) tellOfChange(changed.changedKey);
  };
  const lookAgain = useEffectEvent(look);
  useLayoutEffect(() => lookAgain());
  useEffect(() => navigation?.addListener('focus', () => lookAgain()), [navigation]);

  /** Comes before the request. Without an agreement the customer has been told why. */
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
      // It may have been drawn, and told, by now.
      if (told === toldAt.current) tellOfChange(changed.changedKey);
    } else toastAtOnce(i18n.t('terms_not_loaded'));
    return false;
  };

  return {
    /** Nothing while any of it is missing. */
    shown: missing.length === 0 ? (values as Shown) : undefined,
    reading: {
      state: stateOfAll(missing.map(({ state }) => state)),
      retry: () => Promise.all(missing.map(({ retry }) => retry())),
      reason: missing.find(({ reason }) => reason)?.reason,
    },
    holds,
  };
}
