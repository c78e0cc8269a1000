import { useSelector } from 'react-redux';
import { CurrencyTypes } from '@/app/shared/currencyKinds';
import { formatMoney, formatNumber, isFiatTicker, withCurrencyCode } from '@/lib/core/numberFormats';
import { useFormatter } from '@/lib/core/useNumberFormat';
import type { RootState } from '@/store/rootReducer';
import type { CurrencyInfo } from '@/store/slices/currencies';
import { isNumericAmount, UNKNOWN } from '../amounts';

export interface QuotedAmount {
  /** An unformatted number. */
  value: string | number | null | undefined;
  currency: string;
  withTicker?: boolean;
  /** Whether money has no zeros at its end, like coins: "12,5 ARS". */
  dropsZeros?: boolean;
}

/** Formats fiat money and coins with all their decimals, but coins without trailing zeros. */
export function formatQuoted(
  { value, currency, withTicker = true, dropsZeros = false }: QuotedAmount,
  currencies: readonly CurrencyInfo[],
): string {
  if (!isNumericAmount(value)) return UNKNOWN;
  const currencyInfo = currencies.find(({ ticker }) => ticker === currency);
  // The list of currencies may not be loaded yet.
  const isFiat = currencyInfo ? currencyInfo.type === CurrencyTypes.FIAT : isFiatTicker(currency);
  const text = isFiat && !dropsZeros ? formatMoney(value, currency) : formatNumber(value, 'cryptoExtFormat');
  return withTicker ? withCurrencyCode(text, currency) : text;
}

export function useSwapFormatPrices() {
  const currencies = useSelector((state: RootState) => state.currencies.data);
  const formatAmount = useFormatter(formatQuoted);
  return { format: (amount: QuotedAmount) => formatAmount(amount, currencies) };
}
