import { act, render, renderHook, waitFor } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import { Provider } from 'react-redux';
import { connectApi } from '@/api/host';
import { testSandbox } from '@/api/testing/testSandbox';
import { store } from '@/store/store';
import { cardReadings } from '../card/cardReadings';
import { identity } from './identityReading';
import { type Reading, readings } from './readings';
import { follow, outdate, readAgain, refresh, refreshLive, renew, restLeft } from './refresh';
import { useLiveScreen, useReadings } from './useReadings';

const sandbox = testSandbox();
const GATEWAYS = '/api/v3/transactions/gateways/';
const ACCOUNTS = '/api/v3/bankaccounts/';
const LIMITS = '/api/v3/transactions/limits/';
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
  useReadings(readings.gateways);
  return null;
}

function AmountField() {
  useLiveScreen();
  return null;
}

const useScreen = () => [useReadings(readings.gateways), useReadings(readings.limits)] as const;

test('a reading fails on an empty error response, and any retry on its screen reads it again', async () => {
  for (const path of [GATEWAYS, LIMITS]) sandbox.control.fault(path, { status: 503, body: '', times: 1 });
  const { result } = await renderHook(useScreen, { wrapper });
  const states = () => result.current.map(({ state }) => state);
  expect(states()).toEqual(['loading', 'loading']);
  await waitFor(() => expect(states()).toEqual(['failed', 'failed']));
  await act(() => result.current[0].retry());
  await waitFor(() => expect(states()).toEqual(['known', 'known']));
});

test.each<[string, Reading]>([
  ['totals', readings.totals],
  ['the card', cardReadings.card],
  ['the identity check', identity],
])(
  '%s: pauses instead of retrying for ever if the account fails, and is read as soon as the account is known',
  async (_what, reading) => {
    sandbox.control.failNext('/api/v3/accounts/me/', 503);
    expect(await readAgain(reading)).toBe(false);
    expect(restLeft(reading)).toBeGreaterThan(0);
    await readAgain(readings.account);
    await waitFor(() => expect(reading.stateOf(store.getState())).toBe('known'));
  },
);

test('a component on a covered screen does not repeat a failed reading, one on the visible screen does', async () => {
  sandbox.control.failNext(GATEWAYS, 503);
  expect(await readAgain(readings.gateways)).toBe(false);
  follow({ readings: [readings.gateways], isInFront: () => false })();
  expect(asked()).toBe(1);
  follow({ readings: [readings.gateways], isInFront: () => true })();
  await waitFor(() => expect(asked()).toBe(2));
});

test("reads the visible screen's data again once it is old, and at once after news", async () => {
  const { result, unmount } = await renderHook(() => useReadings(readings.gateways), { wrapper });
  await waitFor(() => expect(result.current.state).toBe('known'));
  refresh();
  expect(asked()).toBe(1);

  const later = Date.now() + 31_000;
  jest.spyOn(Date, 'now').mockImplementation(() => later);
  refresh();
  refresh();
  await waitFor(() => expect(asked()).toBe(2));
  await act(async () => outdate());
  await waitFor(() => expect(asked()).toBe(3));
  expect(result.current.state).toBe('known');

  await unmount();
  outdate();
  expect(asked()).toBe(3);
});

/** Lets some minutes pass, with a check every ten seconds, and returns the number of requests. */
async function passMinutes(minutes: number): Promise<number> {
  const before = asked();
  let now = Date.now();
  jest.spyOn(Date, 'now').mockImplementation(() => now);
  for (let step = 0; step < 6 * minutes; step += 1) {
    now += 10_000;
    refreshLive();
    const isAnswered = () => sandbox.control.requests(GATEWAYS).every(({ status }) => status);
    do await act(() => new Promise((resolve) => setTimeout(resolve, 5)));
    while (!isAnswered());
  }
  return asked() - before;
}

test('a timer refreshes only screens with something to agree to, and ever less often while the back end is down', async () => {
  const { rerender } = await render(<Part />, { wrapper });
  await waitFor(() => expect(readings.gateways.stateOf(store.getState())).toBe('known'));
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
  expect(readings.gateways.stateOf(store.getState())).toBe('known');
});

test('data that the customer has changed stays until there is a response, and is removed if the request fails', async () => {
  const { result } = await renderHook(() => useReadings(readings.gateways, readings.bankAccounts), {
    wrapper,
  });
  await waitFor(() => expect(result.current.state).toBe('known'));
  const accounts = () => store.getState().bankAccounts.data;
  const shows = (state: string, data: unknown) =>
    waitFor(() => expect([result.current.state, accounts()]).toEqual([state, data]));
  const before = accounts();
  expect(before).not.toEqual([]);

  sandbox.control.fault(ACCOUNTS, { status: 503, body: '', times: 2 });
  // After news from outside, a failed request removes nothing.
  await act(async () => outdate());
  await waitFor(() => expect(sandbox.control.requests(ACCOUNTS).at(-1)?.status).toBe(503));
  await shows('known', before);
  await act(() => renew(readings.bankAccounts));
  await shows('failed', []);
  await act(() => result.current.retry());
  await shows('known', before);

  // A response to a request from before the change is ignored.
  const hold = sandbox.control.hold(ACCOUNTS);
  outdate();
  await hold.arrived;
  sandbox.control.fault(ACCOUNTS, { status: 503, body: '' });
  await act(() => renew(readings.bankAccounts));
  await act(async () => hold.release());
  await act(() => new Promise((resolve) => setTimeout(resolve, 50)));
  expect(accounts()).toEqual([]);
});

test('repeats a request without a response when the customer comes back, but not by the timer', async () => {
  sandbox.control.fault(GATEWAYS, { loss: 'silent', times: 1 });
  const { result } = await renderHook(() => useReadings(readings.gateways), { wrapper });
  await waitFor(() => expect(asked()).toBe(1));
  const later = Date.now() + 11_000;
  jest.spyOn(Date, 'now').mockImplementation(() => later);
  refreshLive();
  expect(result.current.state).toBe('loading');
  await act(async () => refresh());
  await waitFor(() => expect(result.current.state).toBe('known'));
  expect(asked()).toBe(2);
});

const Screen = () => (useReadings(readings.gateways).state === 'loading' ? null : <Part />);

test('a component that is mounted because a reading has failed does not repeat the reading', async () => {
  sandbox.control.fault(GATEWAYS, { status: 503, body: '', times: 'always' });
  await render(<Screen />, { wrapper });
  await waitFor(() => expect(readings.gateways.stateOf(store.getState())).toBe('failed'));
  await act(async () => new Promise((resolve) => setTimeout(resolve, 100)));
  expect(asked()).toBe(1);
});

/** After a failure, this reading looks as if it had never been requested. */
const flickering: Reading = {
  ...readings.gateways,
  stateOf: ({ gateways }) => (gateways.error ? 'loading' : 'known'),
};

function Flickering() {
  useReadings(flickering);
  return null;
}

test('a failed reading pauses, even if its state is loading', async () => {
  sandbox.control.fault(GATEWAYS, { status: 503, body: '', times: 'always' });
  await render(<Flickering />, { wrapper });
  await waitFor(() => expect(flickering.stateOf(store.getState())).toBe('loading'));
  await act(async () => new Promise((resolve) => setTimeout(resolve, 300)));
  expect(asked()).toBe(1);
});
