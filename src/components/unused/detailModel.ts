import { toDecimal } from '@zelto/core-library';
import { cryptoToFiat, formatAmountWithCode, formatNumber } from '@/lib/core/numberFormats';

type Amount = string | number | undefined;

const formatFiat = (value: Amount) => formatNumber(value, 'fiatFormat');
const formatCrypto = formatAmountWithCode;

export interface DetailAmounts {
  /** In fiat, or in crypto-currency for a term deposit. */
  amount: string;
  /** The same value in crypto-currency, or in fiat for a term deposit. */
  convertion?: string;
  ticker?: string;
  isSell?: boolean;
  isTermDeposit?: boolean;
}

/** Returns the large amount and its value in the other currency, both formatted. */
export function headline({ amount, convertion, ticker, isSell, isTermDeposit }: DetailAmounts) {
  if (isTermDeposit) return { main: formatCrypto(amount, ticker), worth: `≈ ${formatFiat(convertion)}` };
  if (!convertion || !ticker) return { main: formatFiat(amount) };
  return isSell
    ? { main: formatFiat(amount), worth: `= ${formatCrypto(convertion, ticker)}` }
    : { main: formatCrypto(convertion, ticker), worth: `= ${formatFiat(amount)}` };
}

/**
 * Returns the network fee and its value in fiat, both formatted. Without a rate, the value is empty unless the
 * fee is 0.
 */
export function formatNetworkFee(fee: string, ticker: string | undefined, rate: Amount) {
  const worth = formatFiat(toDecimal(fee).isZero() ? 0 : cryptoToFiat(fee, rate));
  return { main: `- ${formatCrypto(fee, ticker)}`, worth: worth && `≈ ${worth}` };
}

/** Returns what a term deposit pays out: the deposited amount and the profit. */
export const getTermDepositPayout = (amount: string, profit = '0') =>
  toDecimal(amount).plus(toDecimal(profit)).toString();
