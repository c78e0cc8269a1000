import { Decimal } from 'decimal.js';
import { testSandbox } from '@/api/testing/testSandbox';
import { store } from '@/store/store';
import { getInvestor } from '../../../sandbox/world/defi/investments';
import { loadIfStale, reloadChanged, retry } from '../resources/refresh';
import { combineStates } from '../resources/resourceState';
import { getMovementsPaginatedList, getTermsAndConditions, resetMovements } from './defiActions';
import { investmentsResource, offersResource } from './defiResources';

const sandbox = testSandbox();
const MAIL = 'defi@zelto.test';

beforeEach(() => sandbox.signIn(MAIL));

const lists = () => store.getState().defi.dashboard;
const readBoth = () => retry([investmentsResource, offersResource]);
const states = () =>
  [investmentsResource, offersResource].map(({ selectState }) => selectState(store.getState()));

test.each([
  ['/defi/api/v1/investments', undefined],
  ['/defi/api/v1/providers', 3],
])('nothing stays loading after a failure of %s, and a retry succeeds', async (path, known) => {
  sandbox.control.failNext(path, 503);
  await readBoth();
  expect(combineStates(states())).toBe('error');
  expect(lists().investments.data.results?.length).toBe(known);
  await readBoth();
  expect(combineStates(states())).toBe('success');

  sandbox.control.failNext(path, 503);
  await readBoth();
  // After a later failure the known data stays.
  expect(combineStates(states())).toBe('success');
  expect(lists().providers.isRefresh).toBe(false);
});

test('an empty list of offers is known, even while it is read again', async () => {
  sandbox.control.fault('/defi/api/v1/providers', { status: 200, body: { results: [] } });
  await loadIfStale(offersResource);
  const again = reloadChanged(offersResource);
  expect(offersResource.selectState(store.getState())).toBe('success');
  await again;
});

test('removes the investments from before a transaction if they cannot be read again', async () => {
  await readBoth();
  sandbox.control.failNext('/defi/api/v1/investments', 503);
  await reloadChanged(investmentsResource, offersResource);
  expect(states()).toEqual(['error', 'success']);
  await reloadChanged(investmentsResource);

  // If the offers can't be read, the customer's investments stay.
  sandbox.control.failNext('/defi/api/v1/providers', 503);
  await reloadChanged(investmentsResource, offersResource);
  expect(states()).toEqual(['success', 'success']);
});

test('ignores a response from before a transaction', async () => {
  const { customer, hold, world } = sandbox.control;
  const { arrived, release } = hold('/defi/api/v1/investments', { processed: true });
  const before = loadIfStale(investmentsResource, { maxAgeMs: 0 });
  await arrived;
  const investor = getInvestor(customer(MAIL), world);
  investor.invest('ETH', 'COMPOUND', new Decimal('0.002'));
  const after = reloadChanged(investmentsResource);
  release();
  await Promise.all([before, after]);
  expect(lists().investments.data.results).toHaveLength(investor.investments.length);
});

test('terms are treated as accepted if the country has none', async () => {
  await store.dispatch(getTermsAndConditions('xx_wallet_defi_vad'));
  expect(store.getState().defi.onBoarding).toMatchObject({ isLoading: false, data: { accepted: true } });
});

test('appends pages without duplicates if a transaction arrives meanwhile, and ignores a page that arrives after the list has closed', async () => {
  const held = () => store.getState().defiOperations.data?.results.map(({ id }) => id) ?? [];
  await store.dispatch(getMovementsPaginatedList(1));
  const first = held();
  // This transaction moves the last one of the first page to the second page.
  const { customer, world } = sandbox.control;
  getInvestor(customer(MAIL), world).invest('ETH', 'COMPOUND', new Decimal('0.002'));
  await store.dispatch(getMovementsPaginatedList(2));
  expect(held().slice(0, first.length)).toEqual(first);
  expect(held()).toHaveLength(first.length * 2 - 1);

  const late = store.dispatch(getMovementsPaginatedList(3));
  store.dispatch(resetMovements());
  await late;
  expect(held()).toEqual([]);
});
