import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { QueryClientProvider } from '@tanstack/react-query';
import { fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { testSandbox } from '@/api/testing/testSandbox';
import { appQueryClient } from '@/app/shared/queryClient';
import { addCurrencyData, fetchPairsSummary, loadTradeCurrencies } from '@/money/market/market';
import { store } from '@/store/store';
import { ExecutedOrdersList } from './ExecutedOrdersList';

const sandbox = testSandbox();
const Stack = createNativeStackNavigator();

test("shows no trade as bought or sold until the customer's trading profile is loaded", async () => {
  await sandbox.signIn('trader@zelto.test');
  await store.dispatch(loadTradeCurrencies());
  const named = (await fetchPairsSummary()).find(({ pair }) => pair.code === 'BTC_USDT');
  const pair = named && addCurrencyData(named, store.getState().zeltoTrade.currenciesInfoZeltoTrade ?? {});
  sandbox.control.fault('/v2/user/profile', { status: 503, body: '', times: 1 });
  await render(
    <Provider store={store}>
      <QueryClientProvider client={appQueryClient}>
        <NavigationContainer>
          <Stack.Navigator>
            <Stack.Screen name="Pair">{() => pair && <ExecutedOrdersList currentPair={pair} />}</Stack.Screen>
          </Stack.Navigator>
        </NavigationContainer>
      </QueryClientProvider>
    </Provider>,
  );
  await fireEvent.press(await screen.findByText('error_handler_action'));
  expect(await screen.findByText('quantity_amount')).toBeOnTheScreen();
  await screen.unmount();
  appQueryClient.clear();
});
