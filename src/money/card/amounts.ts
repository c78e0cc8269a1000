import { formatAmountWithCode, formatMoney, withCurrencyCode } from '@/lib/core/numberFormats';
import type { CardBalance } from '@/store/slices/card';

type Amount = string | number | null | undefined;

/** For example "1.234,50 ARS". */
export const formatFiatText = (amount: Amount, ticker = ''): string =>
  withCurrencyCode(formatMoney(amount, ticker), ticker);

/** For example "0,00123 BTC". */
export const formatCryptoText = (amount: Amount, ticker = ''): string => formatAmountWithCode(amount, ticker);

/** Returns the amount of a balance, and its value in local currency unless it is held in that currency. */
export function formatCardBalance(
  { currency, amount, amount_in_local_currency: value }: CardBalance,
  localCurrency: string | undefined,
): { amount: string; value?: string } {
  if (currency === localCurrency) return { amount: formatFiatText(value, currency) };
  return {
    amount: formatCryptoText(amount || 0, currency),
    value: `≈ ${formatFiatText(value, localCurrency)}`,
  };
}
