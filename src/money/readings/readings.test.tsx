import { act, render, renderHook, waitFor } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import { Provider } from 'react-redux';
import { connectApi } from '@/api/host';
import { testSandbox } from '@/api/testing/testSandbox';
import { store } from '@/store/store';
import { readings } from './readings';
import { outdate, refresh } from './refresh';
import { useReadings } from './useReadings';

const sandbox = testSandbox();
const GATEWAYS = '/api/v3/transactions/gateways/';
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

const useScreen = () => [useReadings(readings.gateways), useReadings(readings.limits)] as const;

test('a reading without words fails, is never nothing, and recovers by any retry of its screen', async () => {
  for (const path of [GATEWAYS, LIMITS]) sandbox.control.fault(path, { status: 503, body: '', times: 1 });
  const { result } = await renderHook(useScreen, { wrapper });
  const states = () => result.current.map(({ state }) => state);
  expect(states()).toEqual(['loading', 'loading']);
  await waitFor(() => expect(states()).toEqual(['failed', 'failed']));
  await act(() => result.current[0].retry());
  await waitFor(() => expect(states()).toEqual(['known', 'known']));
});

test('what is in front is read again once it has aged, and at once when something has happened', async () => {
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

test('whoever comes to a question that hangs asks anew', async () => {
  sandbox.control.fault(GATEWAYS, { loss: 'silent', times: 1 });
  const { result } = await renderHook(() => useReadings(readings.gateways), { wrapper });
  await waitFor(() => expect(asked()).toBe(1));
  const later = Date.now() + 11_000;
  jest.spyOn(Date, 'now').mockImplementation(() => later);
  refresh({ isUnnoticed: true });
  expect(result.current.state).toBe('loading');
  await act(async () => refresh());
  await waitFor(() => expect(result.current.state).toBe('known'));
  expect(asked()).toBe(2);
});

function Part() {
  useReadings(readings.gateways);
  return null;
}
const Screen = () => (useReadings(readings.gateways).state === 'loading' ? null : <Part />);

test('what a screen draws once a reading has failed does not begin it anew', async () => {
  sandbox.control.fault(GATEWAYS, { status: 503, body: '', times: 'always' });
  await render(<Screen />, { wrapper });
  await waitFor(() => expect(readings.gateways.stateOf(store.getState())).toBe('failed'));
  await act(async () => new Promise((resolve) => setTimeout(resolve, 100)));
  expect(asked()).toBe(1);
});
