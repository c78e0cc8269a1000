import { act, renderHook } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import { Provider } from 'react-redux';
import { testSandbox } from '@/api/testing/testSandbox';
import { navigationRef } from '@/app/shared/navigation';
import { alertOfMoney } from '@/app/shared/pushAlert';
import { store } from '@/store/store';
import { useBankAccountCreate } from './useBankAccountCreate';

jest.mock('@/app/shared/pushAlert');

const sandbox = testSandbox();
const wrapper = ({ children }: PropsWithChildren) => <Provider store={store}>{children}</Provider>;

test('an account in dollars that is refused covers nothing of what the customer has gone on to', async () => {
  await sandbox.signIn('argentina@zelto.test');
  const routes = [{ key: 'opening', name: 'BankAccountCreate' }];
  const dispatch = jest.fn();
  navigationRef.current = { getRootState: () => ({ routes }), isReady: () => true, dispatch } as never;
  const answer = sandbox.control.hold('/api/v4/banking/bridge/accounts/', { status: 400, body: {} });
  const { result } = await renderHook(() => useBankAccountCreate(20_000), { wrapper });
  await act(async () => {
    const opening = result.current.open('ARS', async () => true);
    await answer.arrived;
    routes.push({ key: 'payment', name: 'SendCryptoConfirm' });
    answer.release();
    await opening;
  });
  navigationRef.current = null;
  expect(dispatch).not.toHaveBeenCalled();
  expect(alertOfMoney).toHaveBeenCalledTimes(1);
});
