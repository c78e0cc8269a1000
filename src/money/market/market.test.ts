import { waitFor } from '@testing-library/react-native';
import { change } from '@/api/change';
import { endpoints } from '@/api/endpoints';
import { answeringTimers, testSandbox } from '@/api/testing/testSandbox';
import { emitLogout } from '@/api/userEpoch';
import type { PairSummary } from '@/store/slices/zeltoTrade';
import { store } from '@/store/store';
import {
  addCurrencyData,
  fetchPairsSummary,
  getMinimumValues,
  getMyOpenedOrder,
  getPairsInfo,
  loadTradeCurrencies,
  loadTradeProfile,
  setPairFavorite,
} from './market';
import { serviceRequest } from './serviceRequest';
import { reloadOrders, tradeAccountResource } from './tradeAccount';
import { setCurrentPair } from './tradeActions';

const sandbox = testSandbox();
const trade = () => store.getState().zeltoTrade;

async function marketPairs(): Promise<PairSummary[]> {
  await sandbox.signIn('trader@zelto.test');
  await store.dispatch(loadTradeCurrencies());
  const summary = await fetchPairsSummary();
  return summary.flatMap((pair) => addCurrencyData(pair, trade().currenciesInfoZeltoTrade ?? {}) ?? []);
}

test('drops late responses about a pair when another one has been selected', async () => {
  const [bitcoin, ether] = await marketPairs();
  if (!bitcoin || !ether) throw new Error('The market is empty.');
  store.dispatch(setCurrentPair(bitcoin));
  const { code } = bitcoin.pair;
  await store.dispatch(getMinimumValues({ code }));
  expect(trade().minimumValues).not.toBeNull();

  const onBook = jest.fn();
  const held = [
    '/market/order-book/level-2/*',
    '/v2/market/order/minimum_values/',
    '/v2/market/my_orders/list',
  ].map((path) => sandbox.control.hold(path));
  const late = [
    store.dispatch(getPairsInfo(code, onBook)),
    store.dispatch(getMinimumValues({ code })),
    store.dispatch(getMyOpenedOrder(code)),
  ];
  await Promise.all(held.map(({ arrived }) => arrived));
  store.dispatch(setCurrentPair(ether));
  sandbox.control.release();
  await Promise.all(late);
  expect(onBook).not.toHaveBeenCalled();
  expect(trade()).toMatchObject({ pairsInfo: null, minimumValues: null, pairOrders: null });

  // A late failure isn't shown either.
  const failing = sandbox.control.hold('/v2/market/order/minimum_values/', {
    status: 400,
    body: { message: 'Gone' },
  });
  const asked = store.dispatch(getMinimumValues({ code: ether.pair.code }));
  await failing.arrived;
  store.dispatch(setCurrentPair(bitcoin));
  jest.useFakeTimers(answeringTimers);
  failing.release();
  await asked;
  jest.runAllTimers();
  jest.useRealTimers();
  expect(store.getState().toast_norvela.textToast).not.toBe('Gone');
});

test('keeps the latest setting for confirming orders if it changes while the profile is loading', async () => {
  await sandbox.signIn('trader@zelto.test');
  const wish = (confirm_new_orders: boolean) =>
    change({ reload: loadTradeProfile }, () =>
      serviceRequest<object>('PUT', endpoints.setUserPreferences, { confirm_new_orders }),
    );
  await wish(false);
  const early = sandbox.control.hold('/v2/user/profile', { processed: true });
  const reading = store.dispatch(loadTradeProfile());
  await early.arrived;
  await wish(true);
  early.release();
  await reading;
  expect(trade().userProfile?.settings.confirm_new_orders).toBe(true);
});

test('drops the old orders and balances after a change when they cannot be loaded again', async () => {
  const [pair] = await marketPairs();
  if (!pair) throw new Error('The market is empty.');
  store.dispatch(setCurrentPair(pair));
  await store.dispatch(reloadOrders(pair.pair.code));
  expect(trade().pairOrders).not.toBeNull();
  expect(tradeAccountResource.selectState(store.getState())).toBe('success');
  for (const path of ['/v2/market/my_orders/list', '/trade/balance/'])
    sandbox.control.fault(path, { status: 503 });
  await store.dispatch(reloadOrders(pair.pair.code));
  expect(trade()).toMatchObject({ pairOrders: null, currenciesAmount: [] });
  expect(tradeAccountResource.selectState(store.getState())).toBe('error');
});

test('drops the profile if the trader logs out while it is loading', async () => {
  await sandbox.signIn('trader@zelto.test');
  const hold = sandbox.control.hold('/v2/user/profile');
  const loading = store.dispatch(loadTradeProfile());
  await hold.arrived;
  emitLogout();
  hold.release();
  expect(await loading).toBe(false);
  expect(trade().userProfile).toBeNull();
});

test('lists currencies before their descriptions arrive and those without one, but no pair of an unknown currency', async () => {
  const descriptions = sandbox.control.hold('/v2/crypto/metadata/');
  const pairs = await marketPairs();
  descriptions.release();
  await waitFor(() => expect(trade().currenciesInfoZeltoTrade?.BTC?.icon).toBeTruthy());
  expect(trade().currenciesInfoZeltoTrade?.PAXG).toMatchObject({ icon: undefined, categories: [] });
  expect(pairs.map(({ base }) => base)).toContain('PAXG');
  const [named] = await fetchPairsSummary();
  expect(named && addCurrencyData(named, {})).toBeUndefined();
});

test('says why a favourite was refused, and keeps an accepted one', async () => {
  await sandbox.signIn('trader@zelto.test');
  sandbox.control.failNext('/v2/pairs/favorites', 400, { message: 'Too many pairs' }, { method: 'POST' });
  await store.dispatch(setPairFavorite('ETH_USDT', true));
  expect(store.getState().toast_norvela.textToast).toBe('Too many pairs');
  expect(sandbox.control.requests('/v2/pairs/favorites')).toHaveLength(1);
  // An accepted favourite is kept even if the favourites can't be loaded again.
  sandbox.control.fault('/v2/pairs/favorites', { method: 'GET', status: 503, body: '' });
  await store.dispatch(setPairFavorite('ETH_USDT', true));
  expect(trade().favoritePairs).toContain('ETH_USDT');
});
