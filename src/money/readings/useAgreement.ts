import { useSelector } from 'react-redux';
import { showToast } from '@/app/shared/toast';
import { i18n } from '@/i18n/i18n';
import type { RootState } from '@/store/rootReducer';
import { store } from '@/store/store';
import type { Reading } from './readings';
import { readAgain } from './refresh';
import { useReadings } from './useReadings';

/** Milliseconds. What is in front is read again sooner, so only a pause or a lost connection leaves anything older. */
const LONGEST = 60_000;

const isSame = (one: unknown, other: unknown): boolean => JSON.stringify(one) === JSON.stringify(other);

/**
 * For a screen on which customers agree to a price or a fee, and which may have stood for hours. `termsOf` picks from the store
 * what they read there. Their press counts only for what holds now: after a change they are told, see the new terms, and press
 * again.
 *
 * ```ts
 * const { state, retry, holds } = useAgreement(({ gateways }) => feeOf(gateways), readings.gateways);
 * const confirm = async () => (await holds()) && create({ … });
 * ```
 */
export function useAgreement(termsOf: (state: RootState) => unknown, ...readings: Reading[]) {
  const shown = useSelector(termsOf, isSame);
  const holds = async (): Promise<boolean> => {
    const areCurrent = await Promise.all(
      readings.map((reading) => readAgain(reading, { patience: LONGEST })),
    );
    const hasChanged = !isSame(shown, termsOf(store.getState()));
    if (hasChanged) showToast(i18n.t('terms_have_changed'));
    else if (areCurrent.includes(false)) showToast(i18n.t('terms_not_loaded'));
    return !hasChanged && !areCurrent.includes(false);
  };
  return { ...useReadings(...readings), holds };
}
