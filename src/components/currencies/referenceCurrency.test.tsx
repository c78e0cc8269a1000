import 'react-native-gesture-handler/jestSetup';
import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { ThemeProvider } from '@zelto/norvela';
import { Provider } from 'react-redux';
import { getAccountData } from '@/api/actions/accountActions';
import { getCurrencies } from '@/api/actions/currenciesActions';
import { testSandbox } from '@/api/testing/testSandbox';
import { changeReferenceCurrency } from '@/money/currencies/referenceCurrency';
import { store } from '@/store/store';
import { CurrencySelector } from './CurrencySelector';

const sandbox = testSandbox();

test('saves the currency of the totals only when one is chosen, and shows the latest choice', async () => {
  await sandbox.signIn('argentina@zelto.test');
  await store.dispatch(getAccountData(true));
  await store.dispatch(getCurrencies(true));
  await render(
    <ThemeProvider>
      <Provider store={store}>
        <CurrencySelector event="dashboard_reference_currency" />
      </Provider>
    </ThemeProvider>,
  );
  await fireEvent.press(screen.getByTestId('dropdown-reference-currency'));
  await fireEvent.press(await screen.findByTestId('select-currency-BTC'));
  await waitFor(() => expect(store.getState().account.data.reference_currency).toBe('BTC'));
  const saves = sandbox.control.requests('/api/v3/accounts/reference-currency/');
  expect(saves.map(({ body }) => body)).toEqual([{ reference_currency: 'BTC' }]);

  // While USDT is being saved, the customer chooses ETH on another screen.
  const hold = sandbox.control.hold('/api/v3/accounts/reference-currency/');
  await fireEvent.press(screen.getByTestId('dropdown-reference-currency'));
  await fireEvent.press(await screen.findByTestId('select-currency-USDT'));
  await hold.arrived;
  const later = store.dispatch(changeReferenceCurrency('ETH'));
  hold.release();
  await later;
  expect(await screen.findByText('ETH')).toBeOnTheScreen();
});
