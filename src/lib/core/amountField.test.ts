import { EMPTY_FIELD, typeKeys } from '@/testing/typeKeys';
import {
  type AmountFieldValue,
  formatAmount,
  getMask,
  getPrecision,
  unformatAmount,
  updateAmountField,
} from './amountField';
import { userFormatSettings } from './numberFormats';

test.each([
  ['AR', 'ARS', '5', '5', '5'],
  ['AR', 'ARS', '1.234,567', '1234.56', '1.234,56'],
  ['AR', 'ARS', '1234,', '1234.', '1.234,'],
  ['AR', 'ARS', '00', '0.', '0,'],
  ['AR', 'ARS', ',', '0.', '0,'],
  ['AR', 'ARS', '', '', ''],
  ['AR', 'BTC', '0,1234567891', '0.12345678', '0,12345678'],
  ['BR', 'BR', '10,129', '10.12', '10,12'],
  ['BR', 'BRL', '10,12345678', '10.12', '10,12'],
  ['MX', 'MXN', '1,234.567', '1234.56', '1,234.56'],
])('in %s, %s typed as %j is stored as %j and shown as %j', (country, ticker, typed, plain, shown) => {
  userFormatSettings(country);
  const mask = getMask(ticker);
  expect(unformatAmount(typed, mask)).toBe(plain);
  expect(formatAmount(plain, mask)).toBe(shown);
});

test.each([
  ['AR', 'BTC', '0.00123456', '0,00123456'],
  ['MX', 'BTC', '0,00123456', '0.00123456'],
  ['AR', 'BTC', '1234.567', '1.234,567'],
  ['AR', 'BTC', '1.2345', '1,2345'],
  ['AR', 'ARS', '.5', '0,5'],
  // In the following rows, the separators can be thousand separators, or must be.
  ['AR', 'ARS', '70.000', '70.000'],
  ['AR', 'ARS', '1.234.567,8', '1.234.567,8'],
  ['MX', 'BTC', '1.234', '1.234'],
  ['MX', 'MXN', '70,000', '70,000'],
  ['MX', 'MXN', '64.400,50', '64,400.50'],
  ['AR', 'ARS', '64,400.50', '64.400,50'],
  ['MX', 'BTC', '\u0661\u066B\u0665\u0660\u0660', '1.500'],
])('in %s, an amount in %s pasted or typed as "%s" is shown as %s', (country, ticker, text, shown) => {
  userFormatSettings(country);
  expect(updateAmountField(text, EMPTY_FIELD, getMask(ticker))?.shown).toBe(shown);
  expect(typeKeys(text, getMask(ticker)).shown).toBe(shown);
});

test.each([
  // Typed key by key.
  ['AR', ['1', '1.', '1,1', '1,12', '1,125'], '1,125'],
  ['AR', ['1', '1,', '1,1', '1,12', '1,125', '1,125.'], '1,125'],
  ['MX', ['1', '1,', '1.1', '1.12', '1.125', '1.125,', '1.125.'], '1.125'],
  // A separator is typed into the digits or after them.
  ['AR', ['1125', '1..125'], '1,125'],
  ['AR', ['1125', '1.125.', '1.125,5'], '1.125,5'],
  // Pasted as the country writes it, and then continued.
  ['AR', ['1.234'], '1.234'],
  ['AR', ['1.234', '1.2345'], '12.345'],
  ['AR', ['1', '1.', '1,5', '1,50', '1,500', '1.500'], '1.500'],
  ['MX', ['1,234', '1,234.', '1,234.5'], '1,234.5'],
])('in %s, a field for bitcoins that becomes %j shows %s', (country, texts, shown) => {
  userFormatSettings(country);
  const update = (value: AmountFieldValue, text: string) =>
    updateAmountField(text, value, getMask('BTC')) ?? value;
  expect(texts.reduce(update, EMPTY_FIELD).shown).toBe(shown);
});

test.each([
  ['$ 1,234.5 ', '1.234,5'],
  ['1.234,5', '1.234,5'],
  ['ARS 1 234,50', '1.234,50'],
  ['12.5 USDT.', '12,5'],
  ['1,234,567', '1.234.567'],
  // These texts are refused: any amount read from them would be a guess.
  ['-5', undefined],
  ['1e-7', undefined],
  ['1.2.3', undefined],
  ['12/34', undefined],
  ['abc', undefined],
])('in Argentina, "%s" is pasted as %s', (text, shown) => {
  userFormatSettings('AR');
  expect(updateAmountField(text, EMPTY_FIELD, getMask('BTC'))?.shown).toBe(shown);
});

test.each([
  ['ARS', '1234', '1.234567', '1.234.567'],
  ['ARS', '1234', '1.2345', '12.345'],
  ['ARS', '1.234', '1.2345', '12.345'],
  ['ARS', '1234', '1.234.567', '1.234.567'],
  ['ARS', '1234', '1.23', '123'],
  ['ARS', '70.00', '70,0', '70,0'],
  ['ARS', '1234,56', '1.234,567', '1.234,56'],
  ['ARS', '1234', '98.7', '98,7'],
  ['ARS', '1234', '1.2.34', '12,34'],
  ['ARS', '1234,5', '1.2.34,5', undefined],
  ['ARS', '12', '', ''],
  ['ARS', '64,400', '64,4', '64,4'],
  ['ARS', '64,4000', '64,4', '64,4'],
  ['BTC', '1.2345', '1,234', '1,234'],
])('an amount in %s typed as "%s" and then changed to "%s" becomes %s', (ticker, keys, text, shown) => {
  userFormatSettings('AR');
  expect(updateAmountField(text, typeKeys(keys, getMask(ticker)), getMask(ticker))?.shown).toBe(shown);
});

test('ignores letters typed by mistake and accepts the digits after them', () => {
  userFormatSettings('AR');
  expect(typeKeys('1e3x,5', getMask('BTC')).shown).toBe('13,5');
});

test('a field without decimals accepts typed thousand separators', () => {
  userFormatSettings('AR');
  const mask = { ...getMask('ARS'), precision: 0 };
  expect(typeKeys('64.400', mask).amount).toBe('64400');
});

test.each(['ARS', 'BRL', 'BR', 'COP', 'EUR', 'MXN', 'UYU', 'USD'])('%s has two decimals', (ticker) => {
  expect(getPrecision(ticker)).toBe(2);
});
