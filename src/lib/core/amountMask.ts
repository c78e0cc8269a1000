import { amount, currencyUtils, groupThousands } from '@zelto/core-library';
import { decimals, fiatRecords } from './basics';
import { type CountrySettings, numberStyle } from './numberFormats';

export const { unformatAmount } = amount;

/** How an amount is shown while it is typed. */
export interface AmountMask extends CountrySettings {
  /** Decimals that may be typed. */
  precision: number;
}

// The record of the real goes by the country's code, the rest of the application also calls it BRL.
const moneyTickers: readonly string[] = [...currencyUtils.FIAT_CURRENCIES, fiatRecords.BR.ticker];

export function getPrecision(ticker: string): number {
  return moneyTickers.includes(ticker) ? decimals.FIAT_DECIMALS : decimals.CRYPTO_DECIMALS_EXT;
}

export const getMask = (ticker: string): AmountMask => ({
  ...numberStyle(),
  precision: getPrecision(ticker),
});

/** A plain amount for the field; a separator just typed at its end stays. */
export function formatAmount(plain: string, mask: CountrySettings): string {
  const [whole = '', fraction] = plain.split('.');
  const grouped = groupThousands(whole, mask.thousandSeparator);
  return fraction === undefined ? grouped : grouped + mask.decimalSeparator + fraction;
}

/** The typed text with a point for its first comma; false for a text with anything but digits. */
export function formatAmountInput(text: string | null | undefined): string | false | undefined {
  if (!text) return undefined;
  const typed = text.replace(',', '.');
  return /^[\d.,]+$/.test(typed) && typed;
}
