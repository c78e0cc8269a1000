import { act, renderHook, waitFor } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import { Provider } from 'react-redux';
import { testSandbox } from '@/api/testing/testSandbox';
import { showToast } from '@/app/shared/toast';
import { store } from '@/store/store';
import { useFees } from './useGateways';

jest.mock('@/app/shared/toast');

const sandbox = testSandbox();
const wrapper = ({ children }: PropsWithChildren) => <Provider store={store}>{children}</Provider>;
const way = { gateway: 'rapipagoonline', action: 'WITHDRAWAL' } as const;
const toasts = () => jest.mocked(showToast).mock.calls.map(([text]) => text);

afterEach(() => jest.restoreAllMocks());

test('after a pause a press counts only for the fee of now, and for none where the way is closed', async () => {
  await sandbox.signIn('argentina@zelto.test');
  const { control } = sandbox;
  control.fault('/api/v3/transactions/gateways/', { status: 503, body: '' });
  const { result } = await renderHook(() => useFees(way), { wrapper });
  await waitFor(() => expect(result.current.reading.state).toBe('failed'));
  expect(result.current.fees).toBeUndefined();
  await act(() => result.current.reading.retry());
  await waitFor(() => expect(result.current.fees?.fee).toBe('1'));
  expect(await result.current.holds()).toBe(true);

  let now = Date.now();
  jest.spyOn(Date, 'now').mockImplementation(() => now);
  const afterPause = async () => {
    now += 61_000;
    let isAgreed = false;
    await act(async () => {
      isAgreed = await result.current.holds();
    });
    return isAgreed;
  };
  control.changeFee(way.gateway, way.action, '5');
  expect(await afterPause()).toBe(false);
  await waitFor(() => expect(result.current.fees?.fee).toBe('5'));
  expect(await afterPause()).toBe(true);

  control.failNext('/api/v3/transactions/gateways/', 503);
  expect(await afterPause()).toBe(false);
  expect(result.current.fees?.fee).toBe('5');

  control.changeFee(way.gateway, way.action);
  expect(await afterPause()).toBe(false);
  await waitFor(() => expect(result.current.reading.reason).toBeTruthy());
  expect(toasts()).toEqual(['terms_have_changed', 'terms_not_loaded', 'terms_have_changed']);
});
