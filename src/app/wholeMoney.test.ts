import { formatAmount } from '@zelto/core-library';
import { getAccountSuccess } from '@/api/actions/accountActions';
import {
  createEmptyEntry,
  fillAmount,
  formatConvertedAmount,
  getExactAmounts,
  pressKey,
} from '@/components/amount/amountEntryModel';
import { getMask, updateAmountField } from '@/lib/core/amountField';
import { formatAmountWithCode, formatNumber, getNumberStyle } from '@/lib/core/numberFormats';
import { changeUnit, EMPTY_BITCOIN_ENTRY } from '@/money/addresses/bitcoinEntry';
import { calculateFee, calculateProceeds } from '@/money/fees';
import { formatQuoted } from '@/money/quotes/useSwapFormatPrices';
import { store } from '@/store/store';
import { formatTransferAmount } from '@/v3/modules/trade/account/transfer/transferModel';
import { calculateCashIn } from '../../packages/orvane/src/cashIn/cashInModel';
import { syncNumberFormat } from './startup/syncNumberFormat';

// No country with an account has money without decimals yet, so Chile's peso gets none here.
jest.mock('../../packages/core-library/src/modules/Currency/Currency.ts', () => {
  const actual = jest.requireActual('../../packages/core-library/src/modules/Currency/Currency.ts');
  const getPrecision = (ticker: string, ofCoins?: number) =>
    ticker === 'CLP' ? 0 : actual.getPrecision(ticker, ofCoins);
  return { ...actual, getPrecision };
});

const currency = 'CLP';
beforeAll(() => {
  store.dispatch(
    getAccountSuccess({ ...store.getState().account.data, username: 'ana', country: 'CL', currency }),
  );
  syncNumberFormat();
});

const value = '1234.56';
const bitcoins = { ...EMPTY_BITCOIN_ENTRY, bitcoins: '0.0126' };
const purchase = { amount: '1050', commission: '1', networkFee: '0.0001', rate: '20000', currency };
const type = (keys: string) =>
  [...keys].reduce((entry, key) => pressKey(entry, key, 1000) ?? entry, createEmptyEntry('fiat'));
const typedCoins =
  fillAmount(createEmptyEntry('crypto'), 'crypto', '0.0126', 1000) ?? createEmptyEntry('crypto');

test.each<[string, () => unknown, string]>([
  ['an amount', () => formatAmount({ amount: value, currency }), 'CLP 1.234'],
  ['an amount of the named formats', () => formatAmountWithCode(value, currency), 'CLP 1.234'],
  ['an amount with its symbol', () => formatNumber(value, 'fiatFormat'), '$ 1.234'],
  ['a quote', () => formatQuoted({ value, currency }, []), 'CLP 1.234'],
  ['a transfer to the market', () => formatTransferAmount({ value, currency }), '1.234 CLP'],
  [
    'a text field',
    () => updateAmountField('12,5', { shown: '', amount: '' }, getMask(currency))?.shown,
    '12,',
  ],
  ['the keypad', () => getExactAmounts(type('12,5')).money, '12'],
  ['the value of typed coins', () => formatConvertedAmount(typedCoins, 'BTC', getNumberStyle()), '$ 12'],
  ['the value of bitcoins', () => changeUnit(bitcoins, { isLocalCurrency: true }, '1000').typed, '12'],
  ['a fee', () => calculateFee('1050', '1', currency).fee.toFixed(), '11'],
  [
    'the proceeds of a sale',
    () => calculateProceeds('0.0126', '99999', '0', currency).rest.toFixed(),
    '1259',
  ],
  ['a purchase for the wallet', () => calculateCashIn(purchase).total, '1037'],
])('money without decimals has none in %s', (_place, read, text) => {
  expect(read()).toBe(text);
});
