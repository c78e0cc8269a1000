import { useTranslation } from 'react-i18next';
import { useSelector } from 'react-redux';
import type { RootState } from '@/store/rootReducer';
import { ratesDataSelector } from '@/store/selectors';
import type { SwapQuote } from '../quotes/swapModel';
import { formatQuoted } from '../quotes/useSwapFormatPrices';
import { findBrokenRule } from './limitsModel';

export interface LimitCheckResult {
  ok: boolean;
  /** The message for the customer; empty if `ok` is true. */
  error: string;
}

/**
 * Checks a quote against the current limits and balances, which include money that has arrived since the
 * quote was requested.
 */
export function useSwapLimits() {
  const { t } = useTranslation();
  const limits = useSelector((state: RootState) => state.limits.data);
  const balances = useSelector((state: RootState) => state.balance.data);
  const rates = useSelector(ratesDataSelector);
  const currencies = useSelector((state: RootState) => state.currencies.data);
  const checkLimits = (promise: SwapQuote): LimitCheckResult => {
    const broken = findBrokenRule(promise, { limits, balances, rates });
    if (!broken) return { ok: true, error: '' };
    const { textKey, amount } = broken;
    const currency = promise.from_currency;
    return {
      ok: false,
      error: t(textKey, {
        amount: amount && formatQuoted({ value: amount.toFixed(), currency }, currencies),
      }),
    };
  };
  return { checkLimits };
}
