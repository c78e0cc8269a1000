import { fireEvent, screen } from '@testing-library/react-native';
import { testSandbox } from '@/api/testing/testSandbox';
import { addCurrencyData, fetchPairsSummary, loadTradeCurrencies } from '@/money/market/market';
import { store } from '@/store/store';
import { renderScreen } from '@/testing/renderScreen';
import { ExecutedOrdersList } from './ExecutedOrdersList';

const sandbox = testSandbox();

test("shows no trade as bought or sold until the customer's trading profile is loaded", async () => {
  await sandbox.signIn('trader@zelto.test');
  await store.dispatch(loadTradeCurrencies());
  const named = (await fetchPairsSummary()).find(({ pair }) => pair.code === 'BTC_USDT');
  const pair = named && addCurrencyData(named, store.getState().zeltoTrade.currenciesInfoZeltoTrade ?? {});
  sandbox.control.fault('/v2/user/profile', { status: 503, body: '', times: 1 });
  await renderScreen(() => pair && <ExecutedOrdersList currentPair={pair} />);
  await fireEvent.press(await screen.findByText('try_again'));
  expect(await screen.findByText('quantity_amount')).toBeOnTheScreen();
  await screen.unmount();
});
