import { act, renderHook } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import { Provider } from 'react-redux';
import { getAccountSuccess } from '@/api/actions/accountActions';
import { balanceVisible } from '@/api/actions/balanceActions';
import { currenciesSuccess } from '@/api/actions/currenciesActions';
import { setPercentLanguage, userFormatSettings } from '@/lib/core/numberFormats';
import { createAppStore } from '@/store/store';
import { useMoneyFormat } from './useMoneyFormat';

const store = createAppStore();
const wrapper = ({ children }: PropsWithChildren) => <Provider store={store}>{children}</Provider>;

async function moneyIn(country: string) {
  userFormatSettings(country);
  const { result } = await renderHook(useMoneyFormat, { wrapper });
  return result;
}

test.each([
  ['AR', '64430066.9', 'ARS', '64.430.066,90 ARS'],
  ['MX', '1183715.756', 'MXN', '1,183,715.75 MXN'],
  ['AR', '0.019567', 'USD', '0,01956 USD'],
  ['BR', '0.5', 'BRL', 'BRL 0,50'],
  ['AR', '0.0000000000123', 'BTC', '0,0000000000123 BTC'],
  ['BR', '2', 'OP', 'OP 2,00'],
  ['AR', undefined, 'BTC', '-'],
])('in %s a price of %s %s reads %s', async (country, price, currency, text) => {
  const money = await moneyIn(country);
  expect(money.current.price(price, currency)).toBe(text);
});

test("percentages have the country's separators, and the language's spacing before the percent sign", async () => {
  const money = await moneyIn('AR');
  await act(async () => setPercentLanguage('es-AR'));
  const { percentage, format } = money.current;
  expect([percentage('1234.50'), percentage(-3.25)]).toEqual(['1.234,50 %', '-3,25 %']);
  await act(async () => setPercentLanguage('en'));
  const { feeRate } = money.current;
  expect([feeRate('4.50'), feeRate(0), feeRate(undefined)]).toEqual(['4,5%', '0%', '-']);
  // Compiled components write the same number again only with another function.
  expect(money.current.percentage).not.toBe(percentage);
  expect(money.current.format).not.toBe(format);
});

test('fiat money has two decimals even before the list of currencies is loaded', async () => {
  const { format } = (await moneyIn('AR')).current;
  expect(format({ value: '1958.56638285', currency: 'ARS' })).toBe('1.958,56 ARS');
});

test('hidden amounts become asterisks of the same length, except with the option `always`', async () => {
  const money = await moneyIn('AR');
  const amount = { amount: '1234.56', currency: 'ARS', numbersOnly: true };
  expect([money.current.amount(amount), money.current.ownPercentage('-0.08')]).toEqual([
    '1.234,56',
    '-0,08%',
  ]);
  await act(async () => {
    store.dispatch(balanceVisible(false));
    await new Promise((resolve) => setTimeout(resolve, 0));
  });
  expect([money.current.amount(amount), money.current.ownPercentage('-0.08')]).toEqual([
    '********',
    '*****%',
  ]);
  for (const currency of ['ARS', 'BTC', 'ZQD'])
    expect(money.current.amount({ amount: '12.345678', currency })).toMatch(/^\*+$/);
  expect(money.current.amount({ ...amount, always: true })).toBe('1.234,56');
  expect(money.current.ownFormat({ value: '0.1', currency: 'BTC' })).toBe('*******');
});

test.each([
  [{ amount: '12.345678', currency: 'ZQD' }, '12,345678 ZQD'],
  [{ amount: '12.345678', currency: undefined }, '-'],
  [{ amount: '1234.5', currency: 'ZQD' }, '1.234,50 ZQD'],
  [{ amount: '0.001', currency: 'USDC', numbersOnly: true }, '0,001'],
  [{ amount: '12.345678', currency: 'ZQD', isConverted: true }, '12,34 ZQD'],
  [{ amount: '12.345678', currency: 'ARS' }, '12,34 ARS'],
])('the amount %j reads %s', async (amount, text) => {
  const money = await moneyIn('AR');
  expect(money.current.amount({ ...amount, always: true })).toBe(text);
});

test.each([
  ['0.00833333', 'BTC', '0,00833333 BTC'],
  ['1500', 'ARS', '1.500,00 ARS'],
  ['0.10', 'NEW', '0,1 NEW'],
  ['', 'BTC', '-'],
])('`format` writes %s %s as %s', async (value, currency, text) => {
  store.dispatch(currenciesSuccess([{ ticker: 'ARS', type: 'FIAT' }] as never));
  const money = await moneyIn('AR');
  expect(money.current.format({ value, currency })).toBe(text);
});

test.each([
  [{ value: '1234.5', currency: 'ARS' }, '$ 1.234,50'],
  [{ value: '1234.5', currency: 'ARS', hasCode: true }, '$ 1.234,50 ARS'],
  [{ value: '0.0165', currency: 'ARS', isPrice: true }, '$ 0,0165'],
  [{ value: '1234.5', currency: 'USD' }, '1.234,50 USD'],
  [{ value: '1234.5', currency: 'USD', hasCode: true }, '1.234,50 USD'],
  [{ value: undefined, currency: 'ARS', hasCode: true }, '-'],
  [{ value: '1234.5', currency: '' }, '-'],
])('`fiat` writes %j for an Argentine as %s', async (amount, text) => {
  const { data } = store.getState().account;
  store.dispatch(getAccountSuccess({ ...data, currency: 'ARS' }));
  const money = await moneyIn('AR');
  expect(money.current.fiat(amount)).toBe(text);
});
