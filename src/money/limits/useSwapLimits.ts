import { useTranslation } from 'react-i18next';
import { store } from '@/store/store';
import type { SwapPromise } from '../quotes/swapModel';
import { formatQuoted } from '../quotes/useSwapFormatPrices';
import { findBrokenRule } from './limitsModel';

export interface LimitCheckResult {
  ok: boolean;
  /** For the user; empty when all is well. */
  error: string;
}

/** Checks a quote against limits and balance as they are at that moment. */
export function useSwapLimits() {
  const { t } = useTranslation();
  const checkLimits = ({ promise }: { promise: SwapPromise }): LimitCheckResult => {
    const { limits, balance, rates, currencies } = store.getState();
    const broken = findBrokenRule(promise, {
      limits: limits.data,
      balances: balance.data,
      rates: rates.data,
    });
    if (!broken) return { ok: true, error: '' };
    const { textKey, amount } = broken;
    const currency = promise.from_currency;
    return {
      ok: false,
      error: t(textKey, {
        amount: amount && formatQuoted({ value: amount.toFixed(), currency }, currencies.data),
      }),
    };
  };
  return { checkLimits };
}
