import { useSelector } from 'react-redux';
import { CurrencyTypes } from '@/app/shared/currencyKinds';
import { formatNumber } from '@/lib/core/numberFormats';
import type { RootState } from '@/store/rootReducer';
import type { CurrencyInfo } from '@/store/slices/currencies';

export interface QuotedAmount {
  /** A decimal text. */
  value: string;
  currency: string;
  withTicker?: boolean;
}

/** Money with its cents, coins with all their decimals. */
export function formatQuoted(
  { value, currency, withTicker = true }: QuotedAmount,
  currencies: CurrencyInfo[],
): string {
  const isFiat = currencies.find(({ ticker }) => ticker === currency)?.type === CurrencyTypes.FIAT;
  const text = formatNumber(value, isFiat ? 'fiatFormatWithoutTicker' : 'cryptoExtFormat');
  return withTicker ? `${text} ${currency}` : text;
}

export function useSwapFormatPrices() {
  const currencies = useSelector((state: RootState) => state.currencies.data);
  return { format: (amount: QuotedAmount) => formatQuoted(amount, currencies) };
}
