import { act, renderHook, waitFor } from '@testing-library/react-native';
import { testSandbox } from '@/api/testing/testSandbox';
import { AppProviders } from '@/testing/renderScreen';
import { reloadChanged } from '../resources/refresh';
import { resources } from '../resources/resources';
import { useAvailableBalance, useBalanceOf } from './useBalanceOf';

const sandbox = testSandbox();
const customer = 'argentina@zelto.test';

test('a balance is unknown, not 0, while it is loading, and after a payment if it cannot be reloaded', async () => {
  await sandbox.signIn(customer);
  const { result } = await renderHook(() => [useAvailableBalance('BTC').balance, useBalanceOf()('BTC')], {
    wrapper: AppProviders,
  });
  expect(result.current).toEqual([undefined, '']);
  const balance = sandbox.getBalance(customer, 'BTC').toFixed();
  await waitFor(() => expect(result.current).toEqual([balance, balance]));
  sandbox.control.fault('*/balance/', { status: 503, times: 'always' });
  await act(() => reloadChanged(resources.balances));
  await waitFor(() => expect(result.current).toEqual([undefined, '']));
});
