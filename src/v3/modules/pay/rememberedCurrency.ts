import { useEffect, useState } from 'react';
import { plainStorage } from '@/platform/plainStorage';

const KEY_QR_PRESELECTED_CURRENCY = 'KEY_QR_PRESELECTED_CURRENCY';

/** Nobody waits for it: the next payment begins with another currency without it. */
export const rememberCurrency = (currency: string) =>
  plainStorage.setItem(KEY_QR_PRESELECTED_CURRENCY, currency).catch(() => undefined);

/** What the last payment was made with; null when there was none, nothing while that is being read. */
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
