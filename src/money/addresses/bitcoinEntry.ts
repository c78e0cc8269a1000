import { Decimal, toDecimal } from '@zelto/core-library';
import { getPrecision } from '@/lib/core/amountMask';
import { numberStyle } from '@/lib/core/numberFormats';

export const BITCOIN_UNITS = ['BTC', 'sats'] as const;
type BitcoinUnit = (typeof BITCOIN_UNITS)[number];

const SATOSHIS = 100_000_000;
const BITCOIN_DECIMALS = getPrecision('BTC');

/** An amount of bitcoins, typed in BTC, in satoshis or in the customer's local currency. */
export interface BitcoinEntry {
  unit: BitcoinUnit;
  /** Whether the amount is typed in the customer's local currency. */
  isMoney: boolean;
  /** The text of the field, in plain digits. */
  typed: string;
  /** In plain digits; undefined while the typed text can't be read as an amount. */
  bitcoins: string | undefined;
}

export type Price = string | undefined;

export const emptyBitcoinEntry: BitcoinEntry = { unit: 'BTC', isMoney: false, typed: '', bitcoins: '0' };

/**
 * Returns how many decimals can be typed. Satoshis have none, but the field accepts them, so that the screen
 * can explain this.
 */
export const typedDecimals = ({ isMoney }: BitcoinEntry) =>
  isMoney ? numberStyle().moneyDecimals : BITCOIN_DECIMALS;

export const hasFractionalSatoshi = ({ unit, isMoney, typed }: BitcoinEntry): boolean =>
  unit === 'sats' && !isMoney && typed.includes('.');

function readBitcoins(entry: BitcoinEntry, price: Price): string | undefined {
  const value = toDecimal(entry.typed);
  if (!value.isFinite() || hasFractionalSatoshi(entry)) return undefined;
  if (entry.isMoney) {
    if (!toDecimal(price).gt(0)) return undefined;
    return value
      .div(price ?? 1)
      .toDecimalPlaces(BITCOIN_DECIMALS, Decimal.ROUND_HALF_UP)
      .toFixed();
  }
  return (entry.unit === 'sats' ? value.div(SATOSHIS) : value).toFixed();
}

/** Returns the text of the field for an amount; empty for 0, or if a price is needed but missing. */
function writeTyped({ unit, isMoney, bitcoins }: BitcoinEntry, price: Price): string {
  const value = toDecimal(bitcoins);
  if (!value.gt(0)) return '';
  if (!isMoney) return (unit === 'sats' ? value.times(SATOSHIS) : value).toFixed();
  const worth = value.times(toDecimal(price));
  // Rounded down, because the whole balance, rounded up, would be more than the customer has.
  return worth.isFinite()
    ? worth.toDecimalPlaces(numberStyle().moneyDecimals, Decimal.ROUND_DOWN).toFixed()
    : '';
}

export function typeBitcoins(entry: BitcoinEntry, typed: string, price: Price): BitcoinEntry {
  const next = { ...entry, typed };
  return { ...next, bitcoins: readBitcoins(next, price) };
}

/** Changes the unit in which the amount is typed, and converts what is in the field. */
export function changeUnit(
  entry: BitcoinEntry,
  change: Partial<Pick<BitcoinEntry, 'unit' | 'isMoney'>>,
  price: Price,
): BitcoinEntry {
  const next = { ...entry, ...change, bitcoins: entry.bitcoins ?? '0' };
  return { ...next, typed: writeTyped(next, price) };
}

export const fillBitcoins = (entry: BitcoinEntry, bitcoins: string, price: Price): BitcoinEntry =>
  changeUnit({ ...entry, bitcoins }, {}, price);

/** Converts the amount to local currency if it is typed in bitcoins, and to bitcoins otherwise. */
export function convertedAmount(entry: BitcoinEntry, price: Price) {
  const other = { ...entry, isMoney: !entry.isMoney };
  return { isMoney: other.isMoney, amount: writeTyped(other, price) || '0' };
}
