import { QueryClient, QueryClientProvider } from '@tanstack/react-query';
import { act, renderHook, waitFor } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import { DataProvider } from '../core/data';
import { UserProvider } from '../core/user';
import { connectHost, type WalletHost } from '../host';
import { useGetGas } from './useGetGas';

const cache = new QueryClient({ defaultOptions: { queries: { retry: false } } });
const wrapper = ({ children }: PropsWithChildren) => (
  <QueryClientProvider client={cache}>
    <UserProvider>
      <DataProvider>{children}</DataProvider>
    </UserProvider>
  </QueryClientProvider>
);
afterEach(() => cache.clear());
const fees = '{"max-priority-fee-per-gas":"1","baseFeePerGas":["1"]}';
const storage = { getItem: async () => null } as unknown as WalletHost['storage'];
const settings = { backend: 'https://wallet.test' } as WalletHost['settings'];

test.each([
  ['is refused by the network', 400, '{"detail":"execution reverted"}', { wouldFail: true }],
  ['gets a negative estimate', 200, '{"estimateGas":-21000}', { wouldFail: true }],
  ["can't be estimated because of too many requests", 429, '', { wouldFail: false }],
  ['gets an unreadable response', 200, '<html>', { wouldFail: false }],
])('keeps showing the failure during a retry: the transaction %s', async (_, status, text, failure) => {
  const send: WalletHost['send'] = async (address) => {
    const isAsked = address.endsWith('/estimateGas');
    return { status: isAsked ? status : 200, headers: new Headers(), text: isAsked ? text : fees };
  };
  connectHost({ send, storage, settings });
  const { result } = await renderHook(() => useGetGas({ to: '0xA', value: '0' }), { wrapper });
  await waitFor(() => expect(result.current.failure).toMatchObject(failure));
  expect(result.current.estimate).toBeUndefined();
  connectHost({ send: () => new Promise(() => undefined), storage, settings });
  await act(async () => void result.current.failure?.retry());
  expect(cache.isFetching()).toBe(1);
  expect(result.current.failure).toMatchObject(failure);
});

test.each([
  ['recipient', { to: '0xB' }],
  ['amount', { value: '1' }],
  ['contract call', { data: '0x2' }],
])('estimates the fee again for another %s', async (_, change) => {
  let estimateGas = 20_000;
  const send = async () => ({
    status: 200,
    headers: new Headers(),
    text: JSON.stringify({ ...JSON.parse(fees), estimateGas }),
  });
  connectHost({ send, storage, settings, formatAmountWithCode: (plain) => plain });
  const first = { to: '0xA', value: '0', data: '0x1' };
  const { result, rerender } = await renderHook(useGetGas, { wrapper, initialProps: first });
  const getGasLimit = () => result.current.estimate?.fields[1]?.gasLimit;
  await waitFor(() => expect(getGasLimit()).toBe('30000'));
  estimateGas = 40_000;
  await rerender({ ...first, ...change });
  await waitFor(() => expect(getGasLimit()).toBe('60000'));
});

test('reads fees that have decimals or are hexadecimal numbers', async () => {
  const text = '{"estimateGas":21000,"max-priority-fee-per-gas":"1.5","baseFeePerGas":["0xa"]}';
  const send = async () => ({ status: 200, headers: new Headers(), text });
  connectHost({ send, storage, settings, formatAmountWithCode: (plain) => plain });
  const { result } = await renderHook(() => useGetGas({ to: '0xA', value: '0' }), { wrapper });
  const fields = { gasLimit: '31500', maxFeePerGas: '22', maxPriorityFeePerGas: '2' };
  await waitFor(() => expect(result.current.estimate?.fields[1]).toEqual(fields));
});
