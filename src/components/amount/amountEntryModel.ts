import { amount, toDecimal, truncateDecimals } from '@zelto/core-library';
import { type AmountFieldValue, formatAmount, getPrecision, updateAmountField } from '@/lib/core/amountMask';
import { type CountrySettings, cryptoToFiat, numberStyle, withCurrencyCode } from '@/lib/core/numberFormats';
import { BACKSPACE_KEY } from '../keypadKeys';

export type AmountSide = 'fiat' | 'crypto';

/** Price of one crypto unit in fiat; it may still be missing while the rates load. */
export type ConversionRate = number | string | null | undefined;

/** One amount, in fiat and in crypto. */
export interface AmountEntry {
  /** The side on which the customer types. */
  side: AmountSide;
  /** As typed, with a decimal point and without grouping. Never empty. */
  text: string;
  /**
   * The keys behind `text`, kept while a further key can change their meaning: in Argentina "20.00" is 20,
   * and another 0 makes it 20000.
   */
  keys?: string;
  /** Plain digits, or undefined for a side that couldn't be converted yet because there is no rate. */
  amounts: Record<AmountSide, string | undefined>;
  /** The side whose amount was typed or filled in. The other one is only converted from it. */
  given: AmountSide;
}

export interface AmountPair<Value> {
  money: Value;
  crypto: Value;
}

const MAX_LENGTH = 13;

/** The fiat side is always in the customer's own money. The other side can be in money too, if `ticker` is. */
const getSideDecimals = (side: AmountSide, ticker = ''): number =>
  side === 'fiat' ? numberStyle().moneyDecimals : getPrecision(ticker);

const opposite = (side: AmountSide): AmountSide => (side === 'fiat' ? 'crypto' : 'fiat');

function convert(value: string, from: AmountSide, rate: ConversionRate): string | undefined {
  if (toDecimal(value).isZero()) return '0';
  const converted = from === 'fiat' ? amount.fiatToCrypto(value, rate) : cryptoToFiat(value, rate);
  return converted === 'NaN' ? undefined : String(converted);
}

const bothSides = (given: AmountSide, value: string, other: string | undefined) =>
  ({ [given]: value, [opposite(given)]: other }) as AmountEntry['amounts'];

export const emptyEntry = (side: AmountSide): AmountEntry => ({
  side,
  text: '0',
  amounts: { fiat: '0', crypto: '0' },
  given: side,
});

const ZERO_AMOUNT: AmountFieldValue = { shown: '0', amount: '0' };

/**
 * Returns the amount after a key, or undefined if the key is refused. Points and commas from a computer's
 * keyboard are read as in a text field.
 */
function typeKey({ text, keys }: AmountEntry, key: string, precision: number): AmountFieldValue | undefined {
  // A negative balance that was filled in can't be edited: any key replaces it by 0.
  if (!/^\d/.test(text)) return ZERO_AMOUNT;
  const mask = { ...numberStyle(), precision };
  // On the keypad, this key is always the decimal separator, so a second one is refused.
  if (key === mask.decimalSeparator && text.includes('.')) return undefined;
  const shown = formatAmount(text, mask);
  const isFirst = text === '0' && /[1-9]/.test(key);
  const changed = key === BACKSPACE_KEY ? shown.slice(0, -1) : isFirst ? key : shown + key;
  const typed = updateAmountField(changed, { shown, amount: text, keys }, mask);
  if (typed?.amount === '') return ZERO_AMOUNT;
  // A filled-in amount may be longer than what can be typed, and must still be erasable.
  const isTooLong = typed && typed.amount.length > MAX_LENGTH && typed.amount.length > text.length;
  return isTooLong ? undefined : typed;
}

/** Returns the entry after a key, or undefined if the key is refused. */
export function pressKey(
  entry: AmountEntry,
  key: string,
  rate: ConversionRate,
  ticker = '',
): AmountEntry | undefined {
  const { side } = entry;
  const typed = typeKey(entry, key, getSideDecimals(side, ticker));
  if (!typed) return undefined;
  const { amount: text, keys } = typed;
  // The key was a surplus decimal, so nothing changes. The shown text was converted from the other side's
  // amount, and converting it back would lose some of that amount.
  if (text === entry.text && entry.given !== side) return entry;
  const value = side === 'fiat' ? amount.removeRudandantZeros(text) : text;
  return { side, text, keys, given: side, amounts: bothSides(side, value, convert(value, side, rate)) };
}

/** Fills in an amount. Surplus decimals are cut, because rounding up could exceed the customer's balance. */
export function fillAmount(
  entry: AmountEntry,
  given: AmountSide,
  value: number | string,
  rate: ConversionRate,
): AmountEntry | undefined {
  const cut = amount.amountFormat(value, getSideDecimals(given));
  if (cut === 'NaN') return undefined;
  const plain = amount.removeRudandantZeros(cut);
  const other = convert(plain, given, rate);
  const amounts = bothSides(given, plain, other && amount.removeRudandantZeros(other));
  return { side: entry.side, text: amounts[entry.side] ?? '0', given, amounts };
}

/** Switches to typing on the other side. The amount stays the same. */
export function switchSide({ side, amounts, given }: AmountEntry): AmountEntry {
  const next = opposite(side);
  return { side: next, text: amounts[next] ?? '0', given, amounts };
}

/** Recalculates the converted side at a new rate. The typed or filled-in side stays the same. */
export function reconvert(entry: AmountEntry, rate: ConversionRate): AmountEntry {
  const { side, text, given, amounts } = entry;
  const value = amounts[given] ?? '0';
  const other = convert(value, given, rate);
  if (other === amounts[opposite(given)]) return entry;
  return {
    side,
    text: side === given ? text : (other ?? '0'),
    given,
    amounts: bothSides(given, value, other),
  };
}

/** Plain digits for requests and comparisons. */
export function exactAmounts({ amounts }: AmountEntry): AmountPair<string | undefined> {
  const trimZeros = (value: string | undefined) => value && amount.removeRudandantZeros(value);
  return { money: trimZeros(amounts.fiat), crypto: trimZeros(amounts.crypto) };
}

const formatSide = (plain: string, side: AmountSide, ticker: string, style: CountrySettings) => {
  const number = formatAmount(plain, style);
  return side === 'fiat' ? `${style.currencyMoney} ${number}` : withCurrencyCode(number, ticker, style);
};

/** The typed amount as the country writes it, with every decimal and separator that was typed. */
export const formatTypedAmount = (
  { text, side }: AmountEntry,
  ticker: string,
  style: CountrySettings,
): string => formatSide(text, side, ticker, style);

/** Returns the amount on the other side, or undefined while it is unknown. */
export function formatConvertedAmount(
  { side, amounts }: AmountEntry,
  ticker: string,
  style: CountrySettings,
) {
  const other = opposite(side);
  const value = amounts[other];
  if (value === undefined) return undefined;
  const plain =
    other === 'fiat' ? truncateDecimals(value, style.moneyDecimals) : amount.removeRudandantZeros(value);
  return formatSide(plain, other, ticker, style);
}
