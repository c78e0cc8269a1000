import { Decimal, toDecimal } from '@zelto/core-library';

export const BITCOIN_UNITS = ['BTC', 'sats'] as const;
export type BitcoinUnit = (typeof BITCOIN_UNITS)[number];

const SATOSHIS = 100_000_000;
const BITCOIN_DECIMALS = 8;
const MONEY_DECIMALS = 2;

/** An amount of bitcoins that is typed in any of three ways. */
export interface BitcoinEntry {
  unit: BitcoinUnit;
  /** It is typed in the customer's money. */
  isMoney: boolean;
  /** What stands in the field, in plain digits. */
  typed: string;
  /** Plain digits; nothing while what is typed is no amount. */
  bitcoins: string | undefined;
}

export type Price = string | undefined;

export const emptyBitcoinEntry: BitcoinEntry = { unit: 'BTC', isMoney: false, typed: '', bitcoins: '0' };

/** Decimals that can be typed. Those of a satoshi can, so that the customer is told why they don't count. */
export const typedDecimals = ({ isMoney }: BitcoinEntry) => (isMoney ? MONEY_DECIMALS : BITCOIN_DECIMALS);

export const hasPartOfSatoshi = ({ unit, isMoney, typed }: BitcoinEntry): boolean =>
  unit === 'sats' && !isMoney && typed.includes('.');

function readBitcoins(entry: BitcoinEntry, price: Price): string | undefined {
  const value = toDecimal(entry.typed);
  if (!value.isFinite() || hasPartOfSatoshi(entry)) return undefined;
  if (entry.isMoney) {
    if (!toDecimal(price).gt(0)) return undefined;
    return value
      .div(price ?? 1)
      .toDecimalPlaces(BITCOIN_DECIMALS, Decimal.ROUND_HALF_UP)
      .toFixed();
  }
  return (entry.unit === 'sats' ? value.div(SATOSHIS) : value).toFixed();
}

/** The amount as it would be typed; blank for nothing and for what has no price. */
function writeTyped({ unit, isMoney, bitcoins }: BitcoinEntry, price: Price): string {
  const value = toDecimal(bitcoins);
  if (!value.gt(0)) return '';
  if (!isMoney) return (unit === 'sats' ? value.times(SATOSHIS) : value).toFixed();
  const worth = value.times(toDecimal(price));
  // Never more than the amount is worth: it may be all that there is.
  return worth.isFinite() ? worth.toDecimalPlaces(MONEY_DECIMALS, Decimal.ROUND_DOWN).toFixed() : '';
}

export function typeBitcoins(entry: BitcoinEntry, typed: string, price: Price): BitcoinEntry {
  const next = { ...entry, typed };
  return { ...next, bitcoins: readBitcoins(next, price) };
}

/** The amount stays what it is, however it is written from now on. */
export function writeOtherwise(
  entry: BitcoinEntry,
  change: Partial<Pick<BitcoinEntry, 'unit' | 'isMoney'>>,
  price: Price,
): BitcoinEntry {
  const next = { ...entry, ...change, bitcoins: entry.bitcoins ?? '0' };
  return { ...next, typed: writeTyped(next, price) };
}

export const fillBitcoins = (entry: BitcoinEntry, bitcoins: string, price: Price): BitcoinEntry =>
  writeOtherwise({ ...entry, bitcoins }, {}, price);

/** The same amount in the way in which it isn't typed. */
export function otherWay(entry: BitcoinEntry, price: Price) {
  const other = { ...entry, isMoney: !entry.isMoney };
  return { isMoney: other.isMoney, amount: writeTyped(other, price) || '0' };
}
