import { updateReferenceCurrency } from '@/api/actions/accountActions';
import { store } from '@/store/store';
import { testSandbox } from '../testing/testSandbox';
import { getAccountData } from './accountActions';
import { getVorrelBalance } from './balanceActions';
import { balanceWalletTransformData, hasBalances, loadBalancesTree } from './balancesTreeActions';

const sandbox = testSandbox();
const PATH = '/api/v1/balances/';
const wallet = () => store.getState().balanceWallet;
const asked = () => sandbox.control.requests(PATH).map(({ query }) => query);

beforeEach(async () => {
  await sandbox.signIn('argentina@zelto.test');
  await store.dispatch(getAccountData(true));
  sandbox.control.clearRequests();
});

test("renames the service's accounts and drops fields that the application never reads", () => {
  const config = { country: 'AR', fiat_symbol: 'ARS', reference_currency_symbol: 'ARS' };
  const summary = { total_fiat: '1', total_reference_currency: '1' };
  const node = (name: string) => ({
    ...{ kind: 'account', name, label: name, success: true, config, children: [], currencies: [], summary },
  });
  const children = [{ ...node('qz_wallet'), internal_id: 7 }, node('vex_marq'), node('defi')];
  expect(balanceWalletTransformData({ data: { config, summary, children } })).toEqual({
    config,
    summary,
    wallet: node('qz_wallet'),
    trade: node('vex_marq'),
    defi: node('defi'),
  });
});

test("fills in empty lists and totals for an account that the service couldn't read", () => {
  const data = { config: {}, summary: {}, children: [{ name: 'qz_wallet', success: false }] };
  const { wallet } = balanceWalletTransformData({ data } as never);
  expect(wallet).toMatchObject({ currencies: [], children: [], summary: { total_fiat: '' } });
});

test('sends one request for simultaneous loads, but another one for a forced reload', async () => {
  await Promise.all([store.dispatch(loadBalancesTree()), store.dispatch(loadBalancesTree())]);
  expect(asked()).toEqual([{ ref_currency: 'ARS', force_reload: 'false' }]);
  const reloading = store.dispatch(getVorrelBalance());
  expect(wallet().isFetching).toBe(true);
  await reloading;
  expect(asked()).toHaveLength(2);
  expect(asked()[1]).toEqual({ ref_currency: 'ARS', force_reload: 'true' });
  expect(wallet()).toMatchObject({ isFetching: false, isLoading: false, data: { requestedIn: 'ARS' } });
});

test('keeps the balances and stores the error after a failure, and clears the error after the next success', async () => {
  await store.dispatch(loadBalancesTree());
  const { data } = wallet();
  const body = { detail: [{ detail: 'Ledger closed', code: 'BAL_0001' }] };
  sandbox.control.failNext(PATH, 500, body);
  await store.dispatch(loadBalancesTree(true));
  expect(wallet()).toEqual({
    data,
    isLoading: false,
    isFetching: false,
    isError: { detail: 'Ledger closed', code: 'BAL_0001' },
  });
  await store.dispatch(loadBalancesTree());
  expect(wallet().isError).toBeUndefined();
});

test.each([
  ['a response without balances', () => sandbox.control.failNext(PATH, 200, { detail: 'ok' })],
  ['a refused session', () => sandbox.control.refuseAccessTokens()],
])('treats %s as a failure, not as an empty wallet', async (_what, arm) => {
  arm();
  await store.dispatch(loadBalancesTree());
  expect(wallet().isError).toEqual({ detail: '', code: '' });
  expect(hasBalances(store.getState())).toBe(false);
});

test('drops a response in the previous reference currency', async () => {
  const hold = sandbox.control.hold(PATH);
  const old = store.dispatch(loadBalancesTree(true));
  await hold.arrived;
  store.dispatch(updateReferenceCurrency('BTC'));
  hold.release();
  await old;
  expect(hasBalances(store.getState())).toBe(false);
  await store.dispatch(loadBalancesTree());
  expect(wallet().data).toMatchObject({ requestedIn: 'BTC', config: { reference_currency_symbol: 'BTC' } });
});

test('sends no request before the reference currency is known', async () => {
  store.dispatch(updateReferenceCurrency(''));
  await store.dispatch(loadBalancesTree());
  expect(asked()).toEqual([]);
});
