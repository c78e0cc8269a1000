import { act, renderHook } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import { Provider } from 'react-redux';
import { getAccountSuccess } from '@/api/actions/accountActions';
import { ratesSuccess } from '@/api/actions/ratesActions';
import { store } from '@/store/store';
import { getPricedCurrencies } from './pricesModel';
import { usePrice } from './usePrice';
import { useReferenceAmount } from './useReferenceAmount';

const wrapper = ({ children }: PropsWithChildren) => <Provider store={store}>{children}</Provider>;
const rate = (ticker: string, buy_rate: string, variation = '0') => ({
  ticker,
  buy_rate,
  sell_rate: '1',
  variation,
});
const receive = (...rates: ReturnType<typeof rate>[]) =>
  act(async () => {
    store.dispatch(ratesSuccess(rates));
    await new Promise((resolve) => setTimeout(resolve, 0));
  });

beforeEach(() => {
  const { data } = store.getState().account;
  store.dispatch(getAccountSuccess({ ...data, currency: 'ARS', reference_currency: 'USD' }));
});

test('renders again only when its own price in the reference currency changes', async () => {
  let draws = 0;
  const { result } = await renderHook(
    () => {
      draws += 1;
      return usePrice('BTC');
    },
    { wrapper },
  );
  expect(result.current.price).toBeUndefined();
  await receive(rate('BTC_ARS', '64000000'), rate('BTC_USD', '64000', '-3.25'), rate('ETH_USD', '3000'));
  expect(result.current).toEqual({ reference: 'USD', price: '64000', variation: -3.25 });

  const drawn = draws;
  await receive(rate('BTC_ARS', '65000000'), rate('BTC_USD', '64000', '-3.25'), rate('ETH_USD', '3100'));
  expect(draws).toBe(drawn);
  await receive(rate('BTC_USD', '64001', '-3.24'));
  expect(result.current.price).toBe('64001');
  // The pair is listed, but has no price for now.
  await receive({ ...rate('BTC_USD', ''), sell_rate: '' });
  expect(result.current.price).toBeUndefined();
});

test('the reference currency has a price of 1', async () => {
  const { result } = await renderHook(() => usePrice('USD'), { wrapper });
  expect(result.current).toMatchObject({ price: '1', variation: 0 });
});

test('converts an amount into the reference currency with the price of either pair', async () => {
  const { result } = await renderHook(useReferenceAmount, { wrapper });
  await receive(
    { ...rate('USD_ARS', '0'), sell_rate: '1250' },
    { ...rate('BTC_USD', '0'), sell_rate: '64000' },
  );
  const convert = (amount: string, currency: string) => result.current({ amount, currency })?.amount;
  expect([convert('2500', 'ARS'), convert('0.5', 'BTC')]).toEqual(['2', '32000']);
  expect([convert('1', 'ETH'), convert('1', 'USD')]).toEqual([undefined, undefined]);
});

test('only currencies whose price may be shown are listed, in the order of the server', () => {
  const pair = (base: string, enabled: boolean) => ({ base, actions: [{ action: 'SHOW_RATES', enabled }] });
  const currencies = ['SOL', 'BTC', 'ETH', 'ADA'].map((ticker) => ({ ticker }));
  const pairs = [pair('BTC', true), pair('ETH', false), pair('SOL', true), pair('BTC', true)];
  expect(getPricedCurrencies(currencies as never, pairs as never)).toEqual([
    { ticker: 'SOL' },
    { ticker: 'BTC' },
  ]);
});
