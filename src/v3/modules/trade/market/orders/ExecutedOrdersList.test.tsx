import { fireEvent, screen } from '@testing-library/react-native';
import { testSandbox } from '@/api/testing/testSandbox';
import { formatWithDecimals } from '@/money/market/formats';
import { addCurrencyData, fetchPairsSummary, loadTradeCurrencies } from '@/money/market/market';
import { store } from '@/store/store';
import { waitFor } from '@/testing/phone';
import { renderScreen } from '@/testing/renderScreen';
import { getFills, getOrders, isOpen, states } from '../../../../../../sandbox/world/trading/orders';
import { ExecutedOrdersList } from './ExecutedOrdersList';

const sandbox = testSandbox();
const trader = 'trader@zelto.test';

async function openTrades() {
  await sandbox.signIn(trader);
  await store.dispatch(loadTradeCurrencies());
  const named = (await fetchPairsSummary()).find(({ pair }) => pair.code === 'BTC_USDT');
  const pair = named && addCurrencyData(named, store.getState().zeltoTrade.currenciesInfoZeltoTrade ?? {});
  await renderScreen(() => pair && <ExecutedOrdersList currentPair={pair} />);
}

test("shows no trade as bought or sold until the customer's trading profile is loaded", async () => {
  sandbox.control.fault('/v2/user/profile', { status: 503, body: '', times: 1 });
  await openTrades();
  await fireEvent.press(await screen.findByText('try_again'));
  expect(await screen.findByText('quantity_amount')).toBeOnTheScreen();
  await screen.unmount();
});

test('after an order was executed in two parts, the first one is not counted twice', async () => {
  const feed = sandbox.connectTradeFeed();
  const { customer, setTradePrice, tradeSubscriptions, world } = sandbox.control;
  const order = getOrders(customer(trader), world).find(
    (candidate) => isOpen(candidate) && candidate.pair.code === 'BTC_USDT',
  );
  if (!order) throw new Error('The trader has no open order.');
  const { amount, price, pair } = order;
  const part = amount.div(2).toDecimalPlaces(pair.baseDecimals);
  Object.assign(order, { executed: part, total: part.times(price), state: states.partlyExecuted });
  getFills(customer(trader), world).unshift({
    id: 1,
    order,
    amount: part,
    price,
    isMaker: true,
    at: world.clock.now(),
  });
  await openTrades();
  const find = (size: typeof amount) =>
    screen.queryAllByText(formatWithDecimals(size.toFixed(), pair.baseDecimals));
  await waitFor(() => expect(find(part)).toHaveLength(1));
  await waitFor(() => expect(tradeSubscriptions()).not.toEqual([]));
  setTradePrice('BTC_USDT', 50_000);
  await waitFor(() => expect(find(amount)).toHaveLength(1));
  await waitFor(() => expect(find(amount)).toHaveLength(0));
  feed.restore();
  await screen.unmount();
});
