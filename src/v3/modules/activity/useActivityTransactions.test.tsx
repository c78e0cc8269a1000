import { QueryClientProvider } from '@tanstack/react-query';
import { act, renderHook, waitFor } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import { Provider } from 'react-redux';
import { endpoints } from '@/api/endpoints';
import { testSandbox } from '@/api/testing/testSandbox';
import { appQueryClient, refetchMoneyQueries } from '@/app/shared/queryClient';
import { store } from '@/store/store';
import { useActivityTransactions } from './useActivityTransactions';

const sandbox = testSandbox();
const customer = 'argentina@zelto.test';
const path = '/api/v3/transactions/';
const wrapper = ({ children }: PropsWithChildren) => (
  <Provider store={store}>
    <QueryClientProvider client={appQueryClient}>{children}</QueryClientProvider>
  </Provider>
);

beforeEach(() => sandbox.signIn(customer));
afterEach(() => appQueryClient.clear());

test('adds a delayed page only once, and ignores it if the filters have changed', async () => {
  for (let day = 0; day < 130; day++) {
    sandbox.control.receive(customer, '0.1', 'ZQD', 'saving');
  }
  const { result: screen } = await renderHook(() => useActivityTransactions(), { wrapper });
  await waitFor(() => expect(screen.current.transactions).toHaveLength(50));

  // If the customer reaches the end while the list is being reloaded, the next page is loaded after that.
  const again = sandbox.control.hold(path);
  await act(async () => {
    refetchMoneyQueries();
    await again.arrived;
  });
  await act(async () => screen.current.nextPage.load());
  again.release();
  await waitFor(() => expect(screen.current.transactions).toHaveLength(100));
  sandbox.control.clearRequests();

  const hold = sandbox.control.hold(path);
  await act(async () => {
    screen.current.nextPage.load();
    screen.current.nextPage.load();
  });
  await hold.arrived;
  await act(async () => screen.current.nextPage.load());
  expect(sandbox.control.requests(path)).toHaveLength(1);

  await act(async () => screen.current.setFilters({ action: 'BUY' }));
  await waitFor(() => expect(screen.current.isLoadingFirstTransactions).toBe(false));
  await act(async () => hold.release());
  expect(new Set(screen.current.transactions.map(({ txn_type }) => txn_type))).toEqual(new Set(['BUY']));
  expect(screen.current.nextPage.hasMore).toBe(false);
});

test('loads the next page if a page is empty', async () => {
  const next = `${endpoints.txsUrl}?limit=50`;
  sandbox.control.fault(path, { status: 200, body: { data: [], _pagination: { next } } });
  const { result: screen } = await renderHook(() => useActivityTransactions(), { wrapper });
  await waitFor(() => expect(screen.current.isLoadingFirstTransactions).toBe(false));
  expect(screen.current.transactions.length === 0).toBe(screen.current.nextPage.hasMore);
  await waitFor(() => expect(screen.current.transactions).not.toHaveLength(0));
});

test('reports a failure if the response has no list, and can load again', async () => {
  sandbox.control.fault(path, { status: 200, body: {} });
  const { result: screen } = await renderHook(() => useActivityTransactions(), { wrapper });
  await waitFor(() => expect(screen.current.isError).toBe(true));
  await act(() => screen.current.getFirstTransactions());
  await waitFor(() => expect(screen.current.transactions).not.toEqual([]));
});
