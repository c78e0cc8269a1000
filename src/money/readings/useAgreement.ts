import { openRouteKey } from '@/app/shared/navigation';
import { toastOfMoney } from '@/app/shared/toast';
import { i18n } from '@/i18n/i18n';
import { type Fact, isSame } from './facts';
import { stateOfAll } from './readingState';
import { useLiveScreen } from './useReadings';

type Facts<Shown> = { [Name in keyof Shown]: Fact<Shown[Name]> };

/**
 * For a screen on which customers agree to something, and which may have stood for hours. It draws whatever others can change
 * from `shown` alone, so that a press counts only while all of it is still so. Otherwise the customer is told, sees what is new,
 * and presses again.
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

  /** Comes before the request. Without an agreement the customer has been told why. */
  const holds = async (): Promise<boolean> => {
    const screen = openRouteKey();
    const now = await Promise.all(all.map(({ readNow }) => readNow())).catch(() => undefined);
    const changed = now && all.find(({ value }, index) => !isSame(value, now[index]));
    const hasLeft = openRouteKey() !== screen;
    if (now && !changed && !hasLeft) return true;
    const changedKey = changed?.changedKey ?? 'terms_have_changed';
    toastOfMoney(i18n.t(hasLeft ? 'payment_not_sent' : now ? changedKey : 'terms_not_loaded'));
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
