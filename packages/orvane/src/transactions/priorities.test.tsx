import { QueryClient, QueryClientProvider } from '@tanstack/react-query';
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { type PropsWithChildren, useEffect } from 'react';
import { ApiChainIds } from '../core/constants';
import { DataProvider, useDataContext } from '../core/data';
import { ethereum } from '../core/networks';
import { UserProvider, useUser } from '../core/user';
import { connectHost, type WalletHost } from '../host';
import { usePriority } from './priorities';

const cache = new QueryClient({ defaultOptions: { queries: { retry: false, gcTime: 0 } } });
const fees = { customGasLimit: '900000', customMaxFee: '1', customMaxPriorityFee: '1' };

/** A customer who has set fees by hand for an earlier transaction. */
function AfterOwnFees({ children }: PropsWithChildren) {
  const { customGasFees, setCustomGasFees, setUseCustomGasFees } = useDataContext();
  useEffect(() => {
    setCustomGasFees(fees);
    setUseCustomGasFees(true);
  }, [setCustomGasFees, setUseCustomGasFees]);
  return customGasFees && children;
}

const wrapper = ({ children }: PropsWithChildren) => (
  <QueryClientProvider client={cache}>
    <UserProvider>
      <DataProvider>
        <AfterOwnFees>{children}</AfterOwnFees>
      </DataProvider>
    </UserProvider>
  </QueryClientProvider>
);

test('selects the fees set by hand earlier for a transfer, but not for an approval or on another network', async () => {
  connectHost({
    storage: { getItem: async () => null } as unknown as WalletHost['storage'],
    settings: { backend: 'https://wallet.test' } as WalletHost['settings'],
    send: () => new Promise(() => undefined),
  });
  const { result } = await renderHook(
    () => ({
      priorities: [true, false].map((keepsOwnFees) => usePriority({ keepsOwnFees }).priority),
      switchChain: useUser().switchChain,
    }),
    { wrapper },
  );
  await waitFor(() => expect(result.current.priorities).toEqual(['4', '2']));
  await act(async () => result.current.switchChain({ ...ethereum(), id: ApiChainIds.PolygonMainnet }));
  expect(result.current.priorities).toEqual(['2', '2']);
});
