import { Decimal, toDecimal } from '@zelto/core-library';

export const BITCOIN_UNITS = ['BTC', 'sats'] as const;
type BitcoinUnit = (typeof BITCOIN_UNITS)[number];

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

/** How many decimals can be typed. Satoshis have none, but typing some leads to an explanation. */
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
  // Rounded down: rounded up, "all" would be more than the balance.
  return worth.isFinite() ? worth.toDecimalPlaces(MONEY_DECIMALS, Decimal.ROUND_DOWN).toFixed() : '';
}

export function typeBitcoins(entry: BitcoinEntry, typed: string, price: Price): BitcoinEntry {
  const next = { ...entry, typed };
  return { ...next, bitcoins: readBitcoins(next, price) };
}

/** Changes the unit in which the amount is typed, and converts what is in the field. */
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

/** The amount in money when it is typed in bitcoins, and the other way round. */
export function otherWay(entry: BitcoinEntry, price: Price) {
  const other = { ...entry, isMoney: !entry.isMoney };
  return { isMoney: other.isMoney, amount: writeTyped(other, price) || '0' };
}
