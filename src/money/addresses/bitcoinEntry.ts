import { Decimal, toDecimal } from '@zelto/core-library';
import { getPrecision } from '@/lib/core/amountField';
import { getNumberStyle } from '@/lib/core/numberFormats';

export const BITCOIN_UNITS = ['BTC', 'sats'] as const;
type BitcoinUnit = (typeof BITCOIN_UNITS)[number];

const SATOSHIS_PER_BITCOIN = 100_000_000;
const BITCOIN_DECIMALS = getPrecision('BTC');

/** An amount of bitcoins, typed in BTC, in satoshis or in the customer's local currency. */
export interface BitcoinEntry {
  unit: BitcoinUnit;
  /** Whether the amount is typed in the customer's local currency. */
  isLocalCurrency: boolean;
  /** The text of the field, in plain digits. */
  typed: string;
  /** In plain digits; undefined while the typed text can't be read as an amount. */
  bitcoins: string | undefined;
}

export type Price = string | undefined;

export const EMPTY_BITCOIN_ENTRY: BitcoinEntry = {
  unit: 'BTC',
  isLocalCurrency: false,
  typed: '',
  bitcoins: '0',
};

/** Returns how many decimals can be typed. The field also accepts a separator if there are none. */
export function getFieldDecimals({ isLocalCurrency, unit }: BitcoinEntry): number {
  if (isLocalCurrency) return getNumberStyle().moneyDecimals;
  return unit === 'sats' ? 0 : BITCOIN_DECIMALS;
}

export const hasFractionalSatoshi = ({ unit, isLocalCurrency, typed }: BitcoinEntry): boolean =>
  unit === 'sats' && !isLocalCurrency && typed.includes('.');

/** Converts the text of the field to bitcoins; undefined if that isn't possible. */
function parseBitcoins(entry: BitcoinEntry, price: Price): string | undefined {
  const amount = toDecimal(entry.typed);
  if (!amount.isFinite() || hasFractionalSatoshi(entry)) return undefined;
  if (entry.isLocalCurrency) {
    if (!toDecimal(price).gt(0)) return undefined;
    return amount
      .div(price ?? 1)
      .toDecimalPlaces(BITCOIN_DECIMALS, Decimal.ROUND_HALF_UP)
      .toFixed();
  }
  return (entry.unit === 'sats' ? amount.div(SATOSHIS_PER_BITCOIN) : amount).toFixed();
}

/** Returns the text of the field for an amount; empty for 0, or if a price is needed but missing. */
function formatFieldText({ unit, isLocalCurrency, bitcoins }: BitcoinEntry, price: Price): string {
  const amount = toDecimal(bitcoins);
  if (!amount.gt(0)) return '';
  if (!isLocalCurrency) return (unit === 'sats' ? amount.times(SATOSHIS_PER_BITCOIN) : amount).toFixed();
  const localAmount = amount.times(toDecimal(price));
  // Rounded down, because the whole balance, rounded up, would be more than the customer has.
  return localAmount.isFinite()
    ? localAmount.toDecimalPlaces(getNumberStyle().moneyDecimals, Decimal.ROUND_DOWN).toFixed()
    : '';
}

/** Returns the entry after the customer has edited the field. */
export function editBitcoinEntry(entry: BitcoinEntry, typed: string, price: Price): BitcoinEntry {
  const editedEntry = { ...entry, typed };
  return { ...editedEntry, bitcoins: parseBitcoins(editedEntry, price) };
}

/**
 * Changes the unit in which the amount is typed, and converts the text of the field. An amount of money stays
 * as it is if only the unit of the bitcoins changes.
 */
export function changeUnit(
  entry: BitcoinEntry,
  change: { unit?: BitcoinUnit; isLocalCurrency?: boolean },
  price: Price,
): BitcoinEntry {
  if (change.unit && entry.isLocalCurrency) return { ...entry, unit: change.unit };
  const changedEntry = { ...entry, ...change, bitcoins: entry.bitcoins ?? '0' };
  return { ...changedEntry, typed: formatFieldText(changedEntry, price) };
}

export const setBitcoins = (entry: BitcoinEntry, bitcoins: string, price: Price): BitcoinEntry =>
  changeUnit({ ...entry, bitcoins }, {}, price);

/** Converts the amount to local currency if it is typed in bitcoins, and to bitcoins otherwise. */
export function getConvertedAmount(entry: BitcoinEntry, price: Price) {
  const convertedEntry = { ...entry, isLocalCurrency: !entry.isLocalCurrency };
  return {
    isLocalCurrency: convertedEntry.isLocalCurrency,
    amount: formatFieldText(convertedEntry, price) || '0',
  };
}
