import { formatNumber, withCode, writeAmount } from '@/lib/core/numberFormats';
import type { CardBalance } from '@/store/slices/card';

type Amount = string | number | null | undefined;

/** For example "1.234,50 ARS". */
export const fiatText = (amount: Amount, ticker = ''): string =>
  withCode(formatNumber(amount, 'fiatFormatWithoutTicker'), ticker);

/** For example "0,00123 BTC". */
export const cryptoText = (amount: Amount, ticker = ''): string => writeAmount(amount, ticker);

/** Returns the amount of a balance, and its value in local currency unless it is held in that currency. */
export function balanceTexts(
  { currency, amount, amount_in_local_currency: value }: CardBalance,
  localCurrency: string | undefined,
): { amount: string; value?: string } {
  if (currency === localCurrency) return { amount: fiatText(value, currency) };
  return { amount: cryptoText(amount || 0, currency), value: `≈ ${fiatText(value, localCurrency)}` };
}
