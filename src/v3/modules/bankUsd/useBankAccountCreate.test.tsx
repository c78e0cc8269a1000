import { act, renderHook, waitFor } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import { Provider } from 'react-redux';
import { testSandbox } from '@/api/testing/testSandbox';
import { navigationRef } from '@/app/shared/navigation';
import { showPaymentAlert } from '@/app/shared/pushAlert';
import { findBankAccountScreen } from '@/money/usdAccount/bankAccountEntry';
import { bankAccountDetailsSelector } from '@/store/selectors';
import { store } from '@/store/store';
import { useBankAccountCreate } from './useBankAccountCreate';

jest.mock('@/app/shared/pushAlert');

const sandbox = testSandbox();
const wrapper = ({ children }: PropsWithChildren) => <Provider store={store}>{children}</Provider>;

test('a refused opening shows an alert if the customer has gone on to another screen', async () => {
  await sandbox.signIn('argentina@zelto.test');
  const routes = [{ key: 'opening', name: 'BankAccountCreate' }];
  const dispatch = jest.fn();
  navigationRef.current = { getRootState: () => ({ routes }), isReady: () => true, dispatch } as never;
  const response = sandbox.control.hold('/api/v4/banking/bridge/accounts/', { status: 400, body: {} });
  const { result } = await renderHook(() => useBankAccountCreate(20_000), { wrapper });
  await act(async () => {
    const opening = result.current.open('ARS', async () => true);
    await response.arrived;
    routes.push({ key: 'payment', name: 'SendCryptoConfirm' });
    response.release();
    await opening;
  });
  navigationRef.current = null;
  expect(dispatch).not.toHaveBeenCalled();
  expect(showPaymentAlert).toHaveBeenCalledTimes(1);
});

test("doesn't offer another US dollar account while the status of a pending one can't be read", async () => {
  const email = 'argentina@zelto.test';
  await sandbox.signIn(email);
  sandbox.control.receive(email, '100', 'USDC');
  sandbox.control.planUsdAccount(email, 'PRO');
  navigationRef.current = { getRootState: () => undefined, isReady: () => true, reset: jest.fn() } as never;
  const { result } = await renderHook(() => useBankAccountCreate(20_000), { wrapper });
  await act(() => result.current.open('USDC', async () => true));
  await waitFor(() => expect(bankAccountDetailsSelector(store.getState())).toBeDefined());
  navigationRef.current = null;
  sandbox.control.failNext('/api/v4/banking/bridge/accounts/', 409, {});
  expect(await findBankAccountScreen()).toMatchObject({ name: 'GenericError', params: { type: 'timeout' } });
});
