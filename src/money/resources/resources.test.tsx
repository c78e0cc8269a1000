import { act, render, renderHook, waitFor } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import { Provider } from 'react-redux';
import { connectApi } from '@/api/host';
import { hasPendingRequests, testSandbox } from '@/api/testing/testSandbox';
import { store } from '@/store/store';
import { cardResources } from '../card/cardResources';
import { identityResource } from './identityResource';
import {
  expireMoneyData,
  getRemainingBackoff,
  loadIfStale,
  markMovedMoney,
  pollResources,
  refresh,
  refreshAll,
  reloadChanged,
  retry,
  subscribe,
} from './refresh';
import { type Resource, resources } from './resources';
import { useAutoRefresh, useResources } from './useResources';

const sandbox = testSandbox();
const GATEWAYS = '/api/v3/transactions/gateways/';
const ACCOUNTS = '/api/v3/bankaccounts/';
const LIMITS = '/api/v3/transactions/limits/';
const CARD_BALANCES = '/card-ar/api/v1/balances/';
const wrapper = ({ children }: PropsWithChildren) => <Provider store={store}>{children}</Provider>;
const showToast = jest.fn();

beforeEach(async () => {
  connectApi({ showAlert: jest.fn(), showToast });
  await sandbox.signIn('argentina@zelto.test');
  sandbox.control.clearRequests();
});
afterEach(() => jest.restoreAllMocks());

const asked = () => sandbox.control.requests(GATEWAYS).length;

function Part() {
  useResources(resources.gateways);
  return null;
}

function AmountField() {
  useAutoRefresh();
  return null;
}

const useScreen = () => [useResources(resources.gateways), useResources(resources.limits)] as const;

test('a resource fails on an empty error response, and any retry on its screen loads it again', async () => {
  for (const path of [GATEWAYS, LIMITS]) sandbox.control.fault(path, { status: 503, body: '', times: 1 });
  const { result } = await renderHook(useScreen, { wrapper });
  const states = () => result.current.map(({ state }) => state);
  expect(states()).toEqual(['loading', 'loading']);
  await waitFor(() => expect(states()).toEqual(['error', 'error']));
  await act(() => result.current[0].retry());
  await waitFor(() => expect(states()).toEqual(['success', 'success']));
});

test.each<[string, Resource]>([
  ['totals', resources.totals],
  ['the card', cardResources.card],
  ['the identity check', identityResource],
])(
  '%s: pauses instead of retrying for ever if the account fails, and is read as soon as the account is known',
  async (_what, reading) => {
    sandbox.control.failNext('/api/v3/accounts/me/', 503);
    expect(await loadIfStale(reading)).toBe(false);
    expect(getRemainingBackoff(reading)).toBeGreaterThan(0);
    await loadIfStale(resources.account);
    await waitFor(() => expect(reading.selectState(store.getState())).toBe('success'));
  },
);

test("the identity check is known even if a stored account can't be loaded again", async () => {
  await store.dispatch(resources.account.read());
  sandbox.control.failNext('/api/v3/accounts/me/', 503);
  expect(await loadIfStale(identityResource)).toBe(false);
  expect(identityResource.selectState(store.getState())).toBe('success');
});

test('lets the exchange answer from its cache only while the totals can be as before', async () => {
  await loadIfStale(resources.totals);
  await reloadChanged(resources.totals);
  await retry([resources.totals]);
  await loadIfStale(resources.totals, { maxAgeMs: 0 });
  const asked = sandbox.control.requests('/api/v1/balances/').map(({ query }) => query.force_reload);
  expect(asked).toEqual(['false', 'true', 'true', 'false']);
});

test('a component on a covered screen does not reload a failed resource, one on the visible screen does', async () => {
  sandbox.control.failNext(GATEWAYS, 503);
  expect(await loadIfStale(resources.gateways)).toBe(false);
  subscribe({ resources: [resources.gateways], isFocused: () => false })();
  expect(asked()).toBe(1);
  subscribe({ resources: [resources.gateways], isFocused: () => true })();
  await waitFor(() => expect(asked()).toBe(2));
});

test("refreshes the visible screen's data once it is old, and at once when `refreshAll` is called", async () => {
  const { result, unmount } = await renderHook(() => useResources(resources.gateways), { wrapper });
  await waitFor(() => expect(result.current.state).toBe('success'));
  refresh();
  expect(asked()).toBe(1);

  const later = Date.now() + 31_000;
  jest.spyOn(Date, 'now').mockImplementation(() => later);
  refresh();
  refresh();
  await waitFor(() => expect(asked()).toBe(2));
  await act(async () => refreshAll());
  await waitFor(() => expect(asked()).toBe(3));
  expect(result.current.state).toBe('success');

  await unmount();
  refreshAll();
  expect(asked()).toBe(3);
});

/** Lets some minutes pass, with a check every ten seconds, and returns the number of requests. */
async function passMinutes(minutes: number): Promise<number> {
  const before = asked();
  let now = Date.now();
  jest.spyOn(Date, 'now').mockImplementation(() => now);
  for (let step = 0; step < 6 * minutes; step += 1) {
    now += 10_000;
    pollResources();
    do await act(() => new Promise((resolve) => setTimeout(resolve, 5)));
    while (hasPendingRequests());
  }
  return asked() - before;
}

test('the timer refreshes only screens on which the customer agrees to something, and does so less and less often while the back end is down', async () => {
  const { rerender } = await render(<Part />, { wrapper });
  await waitFor(() => expect(resources.gateways.selectState(store.getState())).toBe('success'));
  expect(await passMinutes(2)).toBe(0);

  await rerender(
    <>
      <Part />
      <AmountField />
    </>,
  );
  // One request every thirty seconds.
  expect(await passMinutes(4)).toBe(8);
  sandbox.control.fault(GATEWAYS, { status: 503, body: '', times: 'always' });
  expect(await passMinutes(10)).toBeLessThan(16);
  expect(resources.gateways.selectState(store.getState())).toBe('success');
});

test('data that the customer has changed stays until there is a response, and is removed if the request fails', async () => {
  const { result } = await renderHook(() => useResources(resources.gateways, resources.bankAccounts), {
    wrapper,
  });
  await waitFor(() => expect(result.current.state).toBe('success'));
  const accounts = () => store.getState().bankAccounts.data;
  const shows = (state: string, data: unknown) =>
    waitFor(() => expect([result.current.state, accounts()]).toEqual([state, data]));
  const before = accounts();
  expect(before).not.toEqual([]);

  sandbox.control.fault(ACCOUNTS, { status: 503, body: '', times: 2 });
  // If a request from `refreshAll` fails, the old data stays.
  await act(async () => refreshAll());
  await waitFor(() => expect(sandbox.control.requests(ACCOUNTS).at(-1)?.status).toBe(503));
  await shows('success', before);
  await act(() => reloadChanged(resources.bankAccounts));
  await shows('error', []);
  await act(() => result.current.retry());
  await shows('success', before);

  // A response to a request from before the change is ignored.
  const hold = sandbox.control.hold(ACCOUNTS);
  refreshAll();
  await hold.arrived;
  sandbox.control.fault(ACCOUNTS, { status: 503, body: '' });
  await act(() => reloadChanged(resources.bankAccounts));
  await act(async () => hold.release());
  await act(() => new Promise((resolve) => setTimeout(resolve, 50)));
  expect(accounts()).toEqual([]);
});

test("the card's balance doesn't disappear if a payment is settled while it is being loaded", async () => {
  const { balances } = cardResources;
  await loadIfStale(balances);
  markMovedMoney();
  const balance = sandbox.control.hold(CARD_BALANCES);
  const firstLoad = loadIfStale(balances);
  await balance.arrived;
  expireMoneyData(Date.now());
  const refusal = sandbox.control.hold(CARD_BALANCES, { status: 503 });
  const secondLoad = loadIfStale(balances);
  balance.release();
  await firstLoad;
  refusal.release();
  await secondLoad;
  expect(balances.selectState(store.getState())).toBe('success');
});

test('repeats a request without a response when the customer comes back, but not by the timer', async () => {
  sandbox.control.fault(GATEWAYS, { loss: 'silent', times: 1 });
  const { result } = await renderHook(() => useResources(resources.gateways), { wrapper });
  await waitFor(() => expect(asked()).toBe(1));
  const later = Date.now() + 11_000;
  jest.spyOn(Date, 'now').mockImplementation(() => later);
  pollResources();
  expect(result.current.state).toBe('loading');
  await act(async () => refresh());
  await waitFor(() => expect(result.current.state).toBe('success'));
  expect(asked()).toBe(2);
});

const Screen = () => (useResources(resources.gateways).state === 'loading' ? null : <Part />);

test('a component that is mounted because a resource has failed does not load it again', async () => {
  sandbox.control.fault(GATEWAYS, { status: 503, body: '', times: 'always' });
  await render(<Screen />, { wrapper });
  await waitFor(() => expect(resources.gateways.selectState(store.getState())).toBe('error'));
  await act(async () => new Promise((resolve) => setTimeout(resolve, 100)));
  expect(asked()).toBe(1);
});

/** After a failure, this resource looks as if it had never been requested. */
const flickering: Resource = {
  ...resources.gateways,
  selectState: ({ gateways }) => (gateways.error ? 'loading' : 'success'),
};

function Flickering() {
  useResources(flickering);
  return null;
}

test('a failed resource waits before it is loaded again, even if its state is loading', async () => {
  sandbox.control.fault(GATEWAYS, { status: 503, body: '', times: 'always' });
  await render(<Flickering />, { wrapper });
  await waitFor(() => expect(flickering.selectState(store.getState())).toBe('loading'));
  await act(async () => new Promise((resolve) => setTimeout(resolve, 300)));
  expect(asked()).toBe(1);
});
