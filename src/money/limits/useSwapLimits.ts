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

  const checkLimits = (quote: SwapQuote): LimitCheckResult => {
    const brokenRule = findBrokenRule(quote, { limits, balances, rates });
    if (!brokenRule) return { ok: true, error: '' };
    const { textKey, amount } = brokenRule;
    const formattedAmount =
      amount && formatQuoted({ value: amount.toFixed(), currency: quote.from_currency }, currencies);
    return { ok: false, error: t(textKey, { amount: formattedAmount }) };
  };

  return { checkLimits };
}
