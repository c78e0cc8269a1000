import { useEffect, useState } from 'react';
import { plainStorage } from '@/platform/plainStorage';

const KEY_QR_PRESELECTED_CURRENCY = 'KEY_QR_PRESELECTED_CURRENCY';

/**
 * Stores the currency to preselect for the next payment. If storing fails, another currency is preselected.
 */
export const rememberCurrency = (currency: string) =>
  plainStorage.setItem(KEY_QR_PRESELECTED_CURRENCY, currency).catch(() => undefined);

/** Returns the currency of the last payment: null if there was none, undefined while it is being read. */
export function useRememberedCurrency(): string | null | undefined {
  const [currency, setCurrency] = useState<string | null>();
  useEffect(() => {
    plainStorage.getItem(KEY_QR_PRESELECTED_CURRENCY).then(
      (stored) => setCurrency(stored || null),
      () => setCurrency(null),
    );
  }, []);
  return currency;
}
