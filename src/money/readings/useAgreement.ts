import { useSelector } from 'react-redux';
import { showToast } from '@/app/shared/toast';
import { i18n } from '@/i18n/i18n';
import type { RootState } from '@/store/rootReducer';
import { store } from '@/store/store';
import type { Reading } from './readings';
import { readAgain } from './refresh';
import { useLiveScreen, useReadings } from './useReadings';

/** Milliseconds. What is in front is read again sooner, so only a pause or a lost connection leaves anything older. */
export const LONGEST = 60_000;

const isSame = (one: unknown, other: unknown): boolean => JSON.stringify(one) === JSON.stringify(other);

/** Whether the terms on the screen are those of now. When they aren't, or nobody can say, the customer is told. */
export async function agree(shown: unknown, readNow: () => Promise<unknown>): Promise<boolean> {
  const now = await readNow().then(
    (terms) => ({ terms }),
    () => undefined,
  );
  if (now && isSame(shown, now.terms)) return true;
  showToast(i18n.t(now ? 'terms_have_changed' : 'terms_not_loaded'));
  return false;
}

/**
 * For a screen on which customers agree to a price or a fee, and which may have stood for hours. `termsOf` picks from the store
 * what they read there. Their press counts only for what holds now: after a change they are told, see the new terms, and press
 * again.
 *
 * ```ts
 * const { terms, holds } = useAgreement(feesOfWay(way), readings.gateways);
 * const confirm = async () => (await holds()) && create({ … });
 * ```
 */
export function useAgreement<Terms>(termsOf: (state: RootState) => Terms, ...readings: Reading[]) {
  useLiveScreen();
  const terms = useSelector(termsOf, isSame);
  const holds = () =>
    agree(terms, async () => {
      const read = await Promise.all(readings.map((reading) => readAgain(reading, { patience: LONGEST })));
      if (read.includes(false)) throw new Error('The terms could not be read');
      return termsOf(store.getState());
    });
  return { ...useReadings(...readings), terms, holds };
}
