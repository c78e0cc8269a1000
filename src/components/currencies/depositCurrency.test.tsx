import 'react-native-gesture-handler/jestSetup';
import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { ThemeProvider } from '@zelto/norvela';
import { Provider } from 'react-redux';
import { getAccountData } from '@/api/actions/accountActions';
import { getCurrencies } from '@/api/actions/currenciesActions';
import { testSandbox } from '@/api/testing/testSandbox';
import { updateDepositCurrency } from '@/money/currencies/useDepositCurrency';
import { store } from '@/store/store';
import { DepositCurrencyProvider } from './DepositCurrencyProvider';
import { DepositCurrencySelector } from './DepositCurrencySelector';

const sandbox = testSandbox();
const MAIL = 'argentina@zelto.test';
const PATH = '/api/v3/accounts/deposit-currency/';
const saves = () => sandbox.control.requests(PATH);

beforeEach(async () => {
  await sandbox.signIn(MAIL);
  await store.dispatch(getAccountData(true));
  await store.dispatch(getCurrencies(true));
});

async function choose(ticker: string, sendDataBack: boolean) {
  const onSelectedCurrency = jest.fn();
  await render(
    <ThemeProvider>
      <Provider store={store}>
        <DepositCurrencyProvider>
          <DepositCurrencySelector
            source="perfil"
            sendDataBack={sendDataBack}
            selected="BTC"
            onSelectedCurrency={onSelectedCurrency}
          />
        </DepositCurrencyProvider>
      </Provider>
    </ThemeProvider>,
  );
  await fireEvent.press(screen.getByTestId('dropdown-cash-in-methods-change-deposit-currency'));
  await fireEvent.press(await screen.findByTestId(`select-currency-${ticker}`));
  return onSelectedCurrency;
}

test('shows a new deposit currency only once the exchange has saved it', async () => {
  const hold = sandbox.control.hold(PATH);
  const onSelectedCurrency = await choose('ZQD', true);
  await waitFor(() => expect(screen.queryByTestId('select-currency-ZQD')).toBeNull());
  expect(store.getState().account.data.deposit_currency).toBe('ARS');
  hold.release();
  await waitFor(() => expect(store.getState().account.data.deposit_currency).toBe('ZQD'));
  expect(saves()).toMatchObject([{ body: { deposit_currency: 'ZQD' }, status: 200 }]);
  expect(onSelectedCurrency).not.toHaveBeenCalled();
});

test('passes the choice to the caller without saving it if sendDataBack is false', async () => {
  const onSelectedCurrency = await choose('ZQD', false);
  await waitFor(() => expect(onSelectedCurrency).toHaveBeenCalledWith({ currency: 'ZQD' }));
  expect(saves()).toEqual([]);
  expect(store.getState().account.data.deposit_currency).toBe('ARS');
});

test('reports an error if the session is refused', async () => {
  sandbox.control.refuseAccessTokens();
  expect(await updateDepositCurrency({ currency: 'ZQD' })).toMatchObject({ status: 'error' });
});
