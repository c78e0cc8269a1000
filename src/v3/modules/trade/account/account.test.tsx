import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { type ComponentType, useEffect } from 'react';
import { getAccountSuccess } from '@/api/actions/accountActions';
import { testSandbox } from '@/api/testing/testSandbox';
import { navigationRef } from '@/app/shared/navigation';
import { getOrderList } from '@/money/market/market';
import { tradeAccountResource } from '@/money/market/tradeAccount';
import {
  getOrdersZeltoTrade,
  setCurrentOrderZeltoTrade,
  setTradeCurrency,
} from '@/money/market/tradeActions';
import { store } from '@/store/store';
import { renderScreen } from '@/testing/renderScreen';
import { applyBalanceUpdate } from './balances/useZeltoTradeBalances';
import ZeltoTradeOrdersDetail from './orders/ZeltoTradeOrdersDetail';
import ZeltoTradeTradePreferences from './preferences/ZeltoTradeTradePreferences';
import ZeltoTradeTransfer from './transfer/ZeltoTradeTransfer';

const sandbox = testSandbox();
const trader = 'trader@zelto.test';
const toast = () => store.getState().toast_norvela.textToast;

async function signIn() {
  await sandbox.signIn(trader);
  store.dispatch(
    getAccountSuccess({ ...store.getState().account.data, ...sandbox.control.customer(trader).account }),
  );
}

const open = (component: ComponentType) =>
  renderScreen(component, { otherRoutes: ['ZeltoTradeTransferFeedback'] });

async function openPreferences() {
  await open(ZeltoTradeTradePreferences);
  await fireEvent.press(await screen.findByText('zeltotrade_preferences_accordion_title'));
}

const news = (currency_code: string) => ({
  balances: [{ currency_code, available_amount: 7, locked_amount: 0 }],
});

test('an older response does not undo a live update of a balance', async () => {
  await signIn();
  const late = sandbox.control.hold('/trade/balance/', { processed: true });
  const reading = store.dispatch(tradeAccountResource.read());
  await late.arrived;
  store.dispatch(applyBalanceUpdate(news('BTC')));
  late.release();
  await reading;
  // The balances aren't requested again after an update, because updates may arrive faster than responses.
  expect(sandbox.control.requests('/trade/balance/')).toHaveLength(1);
  const held = store
    .getState()
    .zeltoTrade.currenciesAmount.find(({ currency_code }) => currency_code === 'BTC');
  expect(held?.available_amount).toBe(7);
});

test('applies updates of two currencies that arrive at the same moment', async () => {
  await signIn();
  store.dispatch(applyBalanceUpdate(news('BTC')));
  expect(store.getState().zeltoTrade.loadingBalances).toBe(true);

  await store.dispatch(tradeAccountResource.read());
  store.dispatch(applyBalanceUpdate(news('BTC')));
  store.dispatch(applyBalanceUpdate(news('ETH')));
  const changed = store.getState().zeltoTrade.currenciesAmount.filter((held) => held.available_amount === 7);
  expect(changed.map(({ currency_code }) => currency_code)).toEqual(['BTC', 'ETH']);
});

test.each([
  [400, {}, 'zeltotrade_order_detail_order_already_canceled'],
  [409, { message: 'It was executed a moment ago' }, 'It was executed a moment ago'],
])('says why an order can no longer be cancelled (%d)', async (status, body, reason) => {
  await signIn();
  await store.dispatch(getOrderList());
  const { orders } = store.getState().zeltoTrade;
  // The order isn't among the latest ones, and must stay on the screen when those are loaded again.
  store.dispatch(setCurrentOrderZeltoTrade(orders[0] ? { ...orders[0], code: 'An old one' } : null));
  store.dispatch(getOrdersZeltoTrade([]));
  await open(ZeltoTradeOrdersDetail);
  sandbox.control.failNext('/trade/v2/market/my_orders/', status, body);
  await fireEvent.press(await screen.findByTestId('norvela-button-orders-detail'));
  await fireEvent.press(await screen.findByText('zeltotrade_orders_detail_modal_button_primary'));
  await waitFor(() => expect(toast()).toBe(reason));
  await waitFor(() => expect(store.getState().zeltoTrade.orders).toHaveLength(orders.length));
  expect(await screen.findByTestId('norvela-button-orders-detail')).toBeOnTheScreen();
  await screen.unmount();
});

test('keeps a preference that the market accepted, even if the profile cannot be loaded again', async () => {
  await signIn();
  await openPreferences();
  const wish = () => store.getState().zeltoTrade.userProfile?.settings.confirm_new_orders;
  const asked = await screen.findByTestId('confirm-orders');
  const before = wish();
  sandbox.control.fault('/trade/v2/user/profile', { method: 'GET', status: 503, body: '' });
  await fireEvent.press(asked);
  await waitFor(() => expect(wish()).toBe(!before));
  await screen.unmount();
});

test('explains why the market refuses a preference, and keeps the old one', async () => {
  await signIn();
  await openPreferences();
  const findSwitch = () => screen.findByTestId('confirm-orders');
  const { value } = (await findSwitch()).props;
  sandbox.control.failNext('/trade/v2/user/preferences', 409, { message: 'Not today' });
  await fireEvent.press(await findSwitch());
  await waitFor(() => expect(toast()).toBe('Not today'));
  expect((await findSwitch()).props.value).toBe(value);
  await screen.unmount();
});

/**
 * Renders the transfer screen without a currency and sets one afterwards, as if the customer had chosen it on
 * the currency screen.
 */
function TransferOfBitcoin() {
  useEffect(() => {
    setTimeout(() => store.dispatch(setTradeCurrency('BTC')));
  }, []);
  return <ZeltoTradeTransfer />;
}

test('two presses send one transfer, in plain digits, and a refusal empties the field', async () => {
  await signIn();
  const path = '/api/v3/balance/internal-movement/';
  const response = sandbox.control.hold(path, { status: 409, body: {} });
  await open(TransferOfBitcoin);
  await screen.findByText(/zeltotrade_transfer_balance/);
  const field = () => screen.getByTestId('transfer-amount');
  await fireEvent.changeText(field(), '0,001');
  const send = () => fireEvent.press(screen.getByTestId('btn-trade-transfer-screen'));
  await send();
  await send();
  response.release();
  await waitFor(() =>
    expect(navigationRef.getCurrentRoute()).toMatchObject({ params: { outcome: 'refused' } }),
  );
  const body = { amount: '0.001', currency: 'BTC', origin: 'zelto', destiny: 'vexmarq' };
  expect(sandbox.control.requests(path).map((request) => request.body)).toEqual([body]);
  expect(screen.getByTestId('transfer-amount', { includeHiddenElements: true })).toHaveProp('value', '');
  // After a refusal the balances are loaded again, because they may have changed.
  await waitFor(() => expect(store.getState().zeltoTrade.loadingBalances).toBe(false));
  await screen.unmount();
});
