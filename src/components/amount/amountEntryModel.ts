import { amount, toDecimal, truncateDecimals } from '@zelto/core-library';
import { type AmountFieldValue, formatAmount, getPrecision, updateAmountField } from '@/lib/core/amountField';
import {
  type CountrySettings,
  cryptoToFiat,
  getNumberStyle,
  withCurrencyCode,
} from '@/lib/core/numberFormats';
import { BACKSPACE_KEY } from '../keypadKeys';

export type AmountSide = 'fiat' | 'crypto';

/** Price of one crypto unit in fiat; it may still be missing while the rates load. */
export type ConversionRate = number | string | null | undefined;

/** One amount, in fiat and in crypto. */
export interface AmountEntryState {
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
  sourceSide: AmountSide;
}

export interface AmountPair<Value> {
  money: Value;
  crypto: Value;
}

/** Characters that can be typed. A 0 at the start doesn't count, because the empty field already shows it. */
const MAX_LENGTH = 12;

/**
 * Returns how many decimals a side can have. `ticker` is the currency of the crypto side, which can be a fiat
 * currency too.
 */
const getSideDecimals = (side: AmountSide, ticker = ''): number =>
  side === 'fiat' ? getNumberStyle().moneyDecimals : getPrecision(ticker);

const ZERO_AMOUNT: AmountFieldValue = { shown: '0', amount: '0' };

const getOppositeSide = (side: AmountSide): AmountSide => (side === 'fiat' ? 'crypto' : 'fiat');

function convert(value: string, sourceSide: AmountSide, rate: ConversionRate): string | undefined {
  if (toDecimal(value).isZero()) return '0';
  const converted = sourceSide === 'fiat' ? amount.fiatToCrypto(value, rate) : cryptoToFiat(value, rate);
  return converted === 'NaN' ? undefined : String(converted);
}

const createAmounts = (sourceSide: AmountSide, sourceAmount: string, convertedAmount: string | undefined) =>
  ({
    [sourceSide]: sourceAmount,
    [getOppositeSide(sourceSide)]: convertedAmount,
  }) as AmountEntryState['amounts'];

export const createEmptyEntry = (side: AmountSide): AmountEntryState => ({
  side,
  text: '0',
  amounts: { fiat: '0', crypto: '0' },
  sourceSide: side,
});

/** Returns the text of the field after a key was pressed. The first digit replaces the 0 of an empty amount. */
function getTextAfterKey(text: string, key: string): string {
  if (key === BACKSPACE_KEY) return text.slice(0, -1);
  const replacesZero = text === '0' && /[1-9]/.test(key);
  return replacesZero ? key : text + key;
}

/**
 * Returns the amount after a key, or undefined if the key is refused. Points and commas from a computer's
 * keyboard are read as in a text field.
 */
function applyKey(
  { text, keys }: AmountEntryState,
  key: string,
  precision: number,
): AmountFieldValue | undefined {
  // A negative balance that was filled in can't be edited: any key replaces it by 0.
  if (!/^\d/.test(text)) return ZERO_AMOUNT;
  const mask = { ...getNumberStyle(), precision };
  // On the keypad, this key is always the decimal separator, so a second one is refused.
  if (key === mask.decimalSeparator && text.includes('.')) return undefined;
  const formattedText = formatAmount(text, mask);
  const newText = getTextAfterKey(formattedText, key);
  const newValue = updateAmountField(newText, { shown: formattedText, amount: text, keys }, mask);
  if (!newValue) return undefined;
  if (newValue.amount === '') return ZERO_AMOUNT;
  // A filled-in amount may be longer than what can be typed, and must still be erasable.
  const isExtended = newValue.amount.length > text.length;
  return isExtended && newValue.amount.replace(/^0/, '').length > MAX_LENGTH ? undefined : newValue;
}

/** Returns the entry after a key, or undefined if the key is refused. */
export function pressKey(
  entry: AmountEntryState,
  key: string,
  rate: ConversionRate,
  ticker = '',
): AmountEntryState | undefined {
  const { side } = entry;
  const newValue = applyKey(entry, key, getSideDecimals(side, ticker));
  if (!newValue) return undefined;
  const text = newValue.amount;
  // The key was a surplus decimal, so nothing changes. The shown text was converted from the other side's
  // amount, and converting it back would lose some of that amount.
  if (text === entry.text && entry.sourceSide !== side) return entry;
  const value = side === 'fiat' ? amount.removeRudandantZeros(text) : text;
  const amounts = createAmounts(side, value, convert(value, side, rate));
  return { side, text, keys: newValue.keys, sourceSide: side, amounts };
}

/** Fills in an amount. Surplus decimals are truncated, because rounding up could exceed the balance. */
export function fillAmount(
  entry: AmountEntryState,
  sourceSide: AmountSide,
  value: number | string,
  rate: ConversionRate,
): AmountEntryState | undefined {
  const truncated = amount.amountFormat(value, getSideDecimals(sourceSide));
  if (truncated === 'NaN') return undefined;
  const trimmedAmount = amount.removeRudandantZeros(truncated);
  const converted = convert(trimmedAmount, sourceSide, rate);
  const amounts = createAmounts(
    sourceSide,
    trimmedAmount,
    converted && amount.removeRudandantZeros(converted),
  );
  return { side: entry.side, text: amounts[entry.side] ?? '0', sourceSide, amounts };
}

/** Switches to typing on the other side. The amount stays the same. */
export function switchSide({ side, amounts, sourceSide }: AmountEntryState): AmountEntryState {
  const newSide = getOppositeSide(side);
  return { side: newSide, text: amounts[newSide] ?? '0', sourceSide, amounts };
}

/** Recalculates the converted side at a new rate. The typed or filled-in side stays the same. */
export function reconvert(entry: AmountEntryState, rate: ConversionRate): AmountEntryState {
  const { side, text, sourceSide, amounts } = entry;
  const value = amounts[sourceSide] ?? '0';
  const converted = convert(value, sourceSide, rate);
  if (converted === amounts[getOppositeSide(sourceSide)]) return entry;
  return {
    side,
    text: side === sourceSide ? text : (converted ?? '0'),
    sourceSide,
    amounts: createAmounts(sourceSide, value, converted),
  };
}

/** Plain digits for requests and comparisons. */
export function getExactAmounts({ amounts }: AmountEntryState): AmountPair<string | undefined> {
  const trimZeros = (value: string | undefined) => value && amount.removeRudandantZeros(value);
  return { money: trimZeros(amounts.fiat), crypto: trimZeros(amounts.crypto) };
}

const formatSide = (digits: string, side: AmountSide, ticker: string, numberFormat: CountrySettings) => {
  const number = formatAmount(digits, numberFormat);
  return side === 'fiat'
    ? `${numberFormat.currencyMoney} ${number}`
    : withCurrencyCode(number, ticker, numberFormat);
};

/** The typed amount as the country writes it, with every decimal and separator that was typed. */
export const formatTypedAmount = (
  { text, side }: AmountEntryState,
  ticker: string,
  numberFormat: CountrySettings,
): string => formatSide(text, side, ticker, numberFormat);

/** Formats the amount on the side that isn't typed. Returns undefined while there is no rate. */
export function formatConvertedAmount(
  { side, amounts }: AmountEntryState,
  ticker: string,
  numberFormat: CountrySettings,
) {
  const convertedSide = getOppositeSide(side);
  const value = amounts[convertedSide];
  if (value === undefined) return undefined;
  const digits =
    convertedSide === 'fiat'
      ? truncateDecimals(value, numberFormat.moneyDecimals)
      : amount.removeRudandantZeros(value);
  return formatSide(digits, convertedSide, ticker, numberFormat);
}
