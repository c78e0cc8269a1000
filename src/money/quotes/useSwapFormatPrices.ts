import { useSelector } from 'react-redux';
import { CurrencyTypes } from '@/app/shared/currencyKinds';
import { formatNumber, isFiatTicker, withCurrencyCode } from '@/lib/core/numberFormats';
import { useNumberFormat } from '@/lib/core/useNumberFormat';
import type { RootState } from '@/store/rootReducer';
import type { CurrencyInfo } from '@/store/slices/currencies';
import { isNumericAmount, UNKNOWN } from '../amounts';

export interface QuotedAmount {
  /** An unformatted number. */
  value: string | number | null | undefined;
  currency: string;
  withTicker?: boolean;
}

/** Formats fiat money with its cents and coins with all their decimals. */
export function formatQuoted(
  { value, currency, withTicker = true }: QuotedAmount,
  currencies: readonly CurrencyInfo[],
): string {
  if (!isNumericAmount(value)) return UNKNOWN;
  const currencyInfo = currencies.find(({ ticker }) => ticker === currency);
  // The list of currencies may not be loaded yet.
  const isFiat = currencyInfo ? currencyInfo.type === CurrencyTypes.FIAT : isFiatTicker(currency);
  const text = formatNumber(value, isFiat ? 'fiatFormatWithoutTicker' : 'cryptoExtFormat');
  return withTicker ? withCurrencyCode(text, currency) : text;
}

export function useSwapFormatPrices() {
  const currencies = useSelector((state: RootState) => state.currencies.data);
  useNumberFormat();
  return { format: (amount: QuotedAmount) => formatQuoted(amount, currencies) };
}
