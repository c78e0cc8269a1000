import { QueryClient, QueryClientProvider } from '@tanstack/react-query';
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { createQueryCache } from '@zelto/norvela';
import type { PropsWithChildren } from 'react';
import { connectHost, type WalletHost } from '../host';
import { useGetSwapAllowance, usePendingApproval } from '../swap/swapRequests';
import { useGetNativeBalances, useRefreshAfterPayment, useUpdatedToken, type WalletToken } from './balances';
import { useGetBalances, useRefreshExchangeBalances } from './exchangeReads';
import { useNftCollections } from './pages';
import { UserProvider } from './user';

const collections = Array.from({ length: 7 }, (_, index) => ({ contract_address: `0x${index}` }));
const cursors: (string | undefined)[] = [];
let isDown = false;
/** The status that the network reports for an approval that was sent. */
let status = 'pending';
const balance = { type: 'native', data: { symbol: 'ETH', decimals: 18, balance_wei: '5' } };

/** A back end with one account, one coin and seven collections, six to a page. */
const send = jest.fn(async (address: string, { body }: RequestInit) => {
  const response = () => {
    if (address.endsWith('/v1/accounts')) return [{ address: '0xA' }];
    if (address.includes('/api/balances/')) return [balance];
    if (address.includes('/swap/allowance')) return { allowance: '0' };
    if (address.endsWith('/pendingTransactions')) return [{ hash: '0x1', from: '0xA', to: '0xLINK', status }];
    if (!address.endsWith('/nft-collections')) return [];
    const { cursor } = JSON.parse(String(body));
    cursors.push(cursor);
    return cursor
      ? { result: collections.slice(6), cursor: null }
      : { result: collections.slice(0, 6), cursor: 'six' };
  };
  return { status: isDown ? 400 : 200, headers: new Headers(), text: JSON.stringify(response()) };
});

const cache = new QueryClient({
  queryCache: createQueryCache(),
  defaultOptions: { queries: { retry: false, staleTime: 60_000 } },
});
const wrapper = ({ children }: PropsWithChildren) => (
  <QueryClientProvider client={cache}>
    <UserProvider>{children}</UserProvider>
  </QueryClientProvider>
);

beforeEach(() => {
  cache.clear();
  const storage = { getItem: async () => null } as unknown as WalletHost['storage'];
  connectHost({ send, storage, settings: { backend: 'https://wallet.test' } as WalletHost['settings'] });
});
afterAll(() => cache.clear());

test('refreshing a list loads it from its first page, with entries that were added since', async () => {
  const { result } = await renderHook(() => useNftCollections('0xA'), { wrapper });
  await waitFor(() => expect(result.current.allCollections).toHaveLength(6));
  await act(async () => result.current.nextPage.load());
  await waitFor(() => expect(result.current.allCollections).toHaveLength(7));

  collections.push({ contract_address: '0xNew' });
  cursors.length = 0;
  await act(async () => result.current.triggerNfts());
  await act(async () => result.current.nextPage.load());
  await waitFor(() => expect(result.current.allCollections).toHaveLength(8));
  expect(cursors[0]).toBeUndefined();
});

test('keeps the loaded entries if the next page fails to load, and can load that page again', async () => {
  const { result } = await renderHook(() => useNftCollections('0xA'), { wrapper });
  await waitFor(() => expect(result.current.allCollections).toHaveLength(6));
  isDown = true;
  await act(async () => result.current.nextPage.load());
  await waitFor(() => expect(result.current.nextPage.isError).toBe(true));
  expect(result.current.allCollections).toHaveLength(6);
  isDown = false;
  await act(async () => result.current.nextPage.load());
  await waitFor(() => expect(result.current.allCollections).toHaveLength(8));
  expect(result.current.nextPage.isError).toBe(false);
});

test('closing a screen keeps the balance on the screens below it', async () => {
  const below = await renderHook(() => useGetNativeBalances(), { wrapper });
  const above = await renderHook(() => useGetNativeBalances(), { wrapper });
  await waitFor(() => expect(above.result.current.nativeBalances).toHaveLength(1));
  await above.unmount();
  expect(below.result.current.nativeBalances?.[0]?.balance.amount).toBe('5');
});

test.each([
  ['has no known contract', { chain_id: null }],
  ["is on a page that isn't loaded", { chain_id: '1', addressContract: '0xFAR' }],
])('a token keeps its balance on its own screen if it %s', async (_, fields) => {
  const value = { symbol: 'LOST', isNative: false, balance: { amount: '7' }, ...fields } as WalletToken;
  const { result } = await renderHook(
    () => ({ held: useUpdatedToken(value), coins: useGetNativeBalances().coins }),
    { wrapper },
  );
  await waitFor(() => expect(result.current.coins).toBe('5'));
  expect(result.current.held).toBe(value);
});

test('reloads the balance again some seconds after a payment, when the coins may have arrived', async () => {
  const { result } = await renderHook(
    () => ({ follow: useRefreshAfterPayment(), coin: useGetNativeBalances().nativeBalances?.[0] }),
    { wrapper },
  );
  await waitFor(() => expect(result.current.coin?.balance.amount).toBe('5'));
  jest.useFakeTimers();
  await act(async () => result.current.follow());
  balance.data.balance_wei = '9';
  await act(async () => jest.advanceTimersByTimeAsync(11_000));
  expect(result.current.coin?.balance.amount).toBe('9');
  jest.clearAllTimers();
  jest.useRealTimers();
});

test("discards the wallet's balance if it cannot be reloaded after a payment", async () => {
  const { result } = await renderHook(
    () => ({ follow: useRefreshAfterPayment(), coins: useGetNativeBalances().coins }),
    { wrapper },
  );
  await waitFor(() => expect(result.current.coins).toBeDefined());
  isDown = true;
  jest.useFakeTimers();
  await act(async () => result.current.follow());
  await act(async () => jest.advanceTimersByTimeAsync(1_000));
  expect(result.current.coins).toBeUndefined();
  isDown = false;
  jest.clearAllTimers();
  jest.useRealTimers();
});

test("discards the exchange's balance if it cannot be reloaded after a payment", async () => {
  const { result } = await renderHook(
    () => ({ balances: useGetBalances(), readAgain: useRefreshExchangeBalances() }),
    { wrapper },
  );
  await waitFor(() => expect(result.current.balances.data).toEqual([]));
  isDown = true;
  await act(async () => result.current.readAgain());
  await waitFor(() => expect(result.current.balances.isError).toBe(true));
  isDown = false;
  expect(result.current.balances.data).toBeUndefined();
});

test('drops an old allowance if it cannot be reloaded, to avoid paying for a second approval', async () => {
  const { result } = await renderHook(() => useGetSwapAllowance('0xLINK', { needed: '0', isPolled: true }), {
    wrapper,
  });
  await waitFor(() => expect(result.current.allowance).toBe('0'));
  isDown = true;
  await act(async () => result.current.retry());
  await waitFor(() => expect(result.current.isError).toBe(true));
  isDown = false;
  expect(result.current.allowance).toBeUndefined();
});

test.each([
  ['pending', true],
  ['dropped', false],
])('an approval that is %s blocks another one: %s', async (how, isPending) => {
  status = how;
  const { result } = await renderHook(() => usePendingApproval('0xLINK', false), { wrapper });
  await waitFor(() => expect(result.current.isPending).toBe(isPending));
});
