import { colorWithOpacity } from '../colors';
import { REGEX_PRICE } from './formats';
import { globalConstants as shared, themes } from './globalConstants';

const t = (key: string) => key;

test('no two groups contain a constant of the same name', () => {
  const names = themes.flatMap(Object.keys);
  expect(names.filter((name, index) => names.indexOf(name) !== index)).toEqual([]);
});

test.each([
  ['the status of a transaction in progress', shared.colorByTxnStatus.HOLD, '#FFB300'],
  ['an unknown status', shared.colorByTxnStatus.XYZ, '#808080'],
  ['a type that has the name of an inherited property', shared.colorByTxnType.toString, '#808080'],
  ['a transaction without an icon of its own', shared.iconByTxnType.SWAP, 'md-arrow-round-up'],
  ['a deposit by Pix', shared.cashInSuccessScreens.pix, 'CashInPix'],
  ['a deposit in cash', shared.cashInSuccessScreens.cash, 'CashInCashResume'],
  ['a deposit after the bank is chosen', shared.afterBankSelectedScreen('DEPOSIT'), 'CashInAmount'],
  ['a sale after the bank is chosen', shared.afterBankSelectedScreen('SELL'), 'SellCryptoAmount'],
  ['an operation without a bank', shared.afterBankSelectedScreen('BUY'), undefined],
  ['the document of Brazil', shared.typeIDbyCountry('BR'), 'CPF'],
  ['the document of Colombia', shared.typeIDbyCountry('CO'), 'ID'],
  ['a language tag with a region', shared.PROPS_BY_LANG('pt-BR', t), { flag: 'BR', text: 'portuguese' }],
  ['an unsupported language', shared.PROPS_BY_LANG('fr', t), undefined],
  ['the terms of a country without a page', shared.TERMS_BY_COUNTRY('CO'), shared.TERMS_BY_COUNTRY('AR')],
  ['an opacity of one digit', colorWithOpacity('#000000', 7), '#00000007'],
  ['a number that needs thousands separators', '1234567'.replace(REGEX_PRICE, '.'), '1.234.567'],
])('returns the right value for %s', (_what, answer, expected) => {
  expect(answer).toEqual(expected);
});

test.each([
  ['AR', { cbu: '1'.repeat(22) }, { cbu: [] }],
  ['AR', {}, { cbu: ['cbu_error'] }],
  ['BR', { agencia: '1234', bank_account_number: '12345' }, { agencia: [], bank_account_number: [] }],
  [
    'BR',
    { agencia: '123', bank_account_number: '1234' },
    { agencia: ['required_input_error'], bank_account_number: ['required_input_error'] },
  ],
  ['MX', { bank_account_number: '1'.repeat(17) }, { bank_account_number: ['required_input_error'] }],
  ['MX', { bank_account_number: '1'.repeat(18) }, { bank_account_number: [] }],
  ['CO', {}, undefined],
])('validates the bank account of %s: %j', (country, values, errors) => {
  expect(shared.BANK_ACCOUNT_VALIDATORS_BY_COUNTRY(values, t, country)).toEqual(errors);
});

test('accepts an address only on its own network', () => {
  const ethereum = `0x${'a'.repeat(40)}`;
  const tron = `T${'a'.repeat(33)}`;
  expect(shared.addressValidators('SLP')(ethereum, false)).toBe(true);
  expect(shared.addressValidators('BTC')(ethereum, false)).toBe(false);
  expect(shared.networkValidators('tron')(tron, false)).toBe(true);
  expect(shared.networkValidators('stellar')(tron, false)).toBe(false);
});

test('offers no cash methods for purchases in Uruguay', () => {
  const methods = ['cash', 'mercadopago-cash', 'mercadopago'].map((gateway) => ({ gateway }));
  expect(shared.METHOD_ENABLED_GATEWAY_UY('BUY', methods)).toEqual([methods[2]]);
  expect(shared.METHOD_ENABLED_GATEWAY_UY('SELL', methods)).toEqual([methods[1], methods[2]]);
});
