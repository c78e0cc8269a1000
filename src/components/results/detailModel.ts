import { toDecimal } from '@zelto/core-library';
import { cryptoToFiat, formatAmountWithCode, formatNumber } from '@/lib/core/numberFormats';

type Amount = string | number | undefined;

const fiat = (value: Amount) => formatNumber(value, 'fiatFormat');
const crypto = formatAmountWithCode;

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
  if (isTermDeposit) return { main: crypto(amount, ticker), worth: `≈ ${fiat(convertion)}` };
  if (!convertion || !ticker) return { main: fiat(amount) };
  return isSell
    ? { main: fiat(amount), worth: `= ${crypto(convertion, ticker)}` }
    : { main: crypto(convertion, ticker), worth: `= ${fiat(amount)}` };
}

/** Returns the network fee and its value in fiat, both formatted. The value is empty without a rate. */
export function formatNetworkFee(fee: string, ticker: string | undefined, rate: Amount) {
  const worth = fiat(cryptoToFiat(fee, rate));
  return { main: `- ${crypto(fee, ticker)}`, worth: worth && `≈ ${worth}` };
}

/** Returns what a term deposit pays out: the deposited amount and the profit. */
export const getTermDepositPayout = (amount: string, profit = '0') =>
  toDecimal(amount).plus(toDecimal(profit)).toString();
