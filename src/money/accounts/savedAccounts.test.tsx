import { QueryClientProvider } from '@tanstack/react-query';
import { act, renderHook, waitFor } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import { Provider } from 'react-redux';
import { testSandbox } from '@/api/testing/testSandbox';
import { appQueryClient } from '@/app/shared/queryClient';
import { store } from '@/store/store';
import { reloadBankAccounts, useDeleteSavedEntry, useGetBankAccounts } from './savedAccounts';

const sandbox = testSandbox();
const path = 'api/v3/bankaccounts/';
const wrapper = ({ children }: PropsWithChildren) => (
  <Provider store={store}>
    <QueryClientProvider client={appQueryClient}>{children}</QueryClientProvider>
  </Provider>
);

afterEach(() => appQueryClient.clear());

test('drops the old list after a change when the list cannot be loaded again', async () => {
  await sandbox.signIn('argentina@zelto.test');
  const { result } = await renderHook(
    () => ({ list: useGetBankAccounts(), remove: useDeleteSavedEntry(path, reloadBankAccounts) }),
    { wrapper },
  );
  await waitFor(() => expect(result.current.list.data).toBeDefined());
  const [first, ...others] = result.current.list.data ?? [];
  sandbox.control.fault(`*/${path}`, { method: 'GET', status: 503, body: '', times: 'always' });
  await act(() => result.current.remove(first?.id ?? 0));
  await waitFor(() => expect(result.current.list).toMatchObject({ isError: true, data: undefined }));

  sandbox.control.clearFaults();
  await act(() => result.current.list.refetch());
  await waitFor(() => expect(result.current.list.data).toEqual(others));
});

test('treats a response without a list as a failure', async () => {
  await sandbox.signIn('argentina@zelto.test');
  sandbox.control.fault(`*/${path}`, { status: 200, body: {} });
  const { result } = await renderHook(useGetBankAccounts, { wrapper });
  await waitFor(() => expect(result.current).toMatchObject({ isError: true, data: undefined }));
});
