import { waitFor } from '@testing-library/react-native';
import { getAccountData } from '@/api/actions/accountActions';
import { testSandbox } from '@/api/testing/testSandbox';
import { store } from '@/store/store';
import { loadIfStale } from '../resources/refresh';
import { resources } from '../resources/resources';
import { changeReferenceCurrency } from './referenceCurrency';
import { updateDepositCurrency } from './useDepositCurrency';

const sandbox = testSandbox();
const PATH = '/api/v3/accounts/reference-currency/';
const MAIL = 'argentina@zelto.test';
const held = () => ({
  account: store.getState().account.data.reference_currency,
  selected: store.getState().balance.currencySelected,
  server: sandbox.control.customer(MAIL).account.reference_currency,
});
const all = (currency: string) => ({ account: currency, selected: currency, server: currency });

beforeEach(async () => {
  await sandbox.signIn(MAIL);
  await store.dispatch(getAccountData(true));
});

test('takes the currency of the totals from the account when it first loads', () => {
  expect(held()).toEqual(all('ARS'));
});

test('keeps the last choice, in the store and at the exchange, when an earlier one is still being saved', async () => {
  const hold = sandbox.control.hold(PATH);
  const unchanged = store.dispatch(changeReferenceCurrency('ARS'));
  await hold.arrived;
  const choice = store.dispatch(changeReferenceCurrency('BTC'));
  hold.release();
  expect(await Promise.all([unchanged, choice])).toEqual([undefined, 'BTC']);
  expect(held()).toEqual(all('BTC'));
});

test('goes back to the currency of the account after a choice that is made without a session', async () => {
  sandbox.control.refuseAccessTokens();
  const choice = store.dispatch(changeReferenceCurrency('BTC'));
  expect(store.getState().balance.currencySelected).toBe('BTC');
  expect(await choice).toBe('ARS');
  expect(held()).toEqual(all('ARS'));
});

test('loads the totals in a new currency even if loading them in the previous one has failed', async () => {
  const read = () => store.getState().balanceWallet;
  sandbox.control.failNext('/api/v1/balances/', 503);
  await loadIfStale(resources.totals);
  expect(read().isError).toBeDefined();
  await store.dispatch(changeReferenceCurrency('BTC'));
  await waitFor(() => expect(read().data).toMatchObject({ requestedIn: 'BTC' }));
  expect(read().isError).toBeUndefined();
});

test('stores the deposit currency that the exchange has accepted even if the account cannot be loaded again', async () => {
  sandbox.control.fault('*/accounts/me/', { method: 'GET', status: 503, body: '', times: 'always' });
  await updateDepositCurrency({ currency: 'BTC' });
  expect(store.getState().account.data.deposit_currency).toBe('BTC');
});
