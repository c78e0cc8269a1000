import { act, renderHook, waitFor } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import { Provider } from 'react-redux';
import { storePendingPayment } from '@/api/pendingPayments';
import { testSandbox } from '@/api/testing/testSandbox';
import { navigationRef } from '@/app/shared/navigation';
import { showToastNow } from '@/app/shared/toast';
import { store } from '@/store/store';
import { useFees } from '../gateways/useGateways';
import { type ConfirmationValue, mapConfirmationValue } from './confirmationValues';
import { useConfirmationValues } from './useConfirmationValues';

jest.mock('@/app/shared/toast');

const sandbox = testSandbox();
const wrapper = ({ children }: PropsWithChildren) => <Provider store={store}>{children}</Provider>;
const toasts = () => jest.mocked(showToastNow).mock.calls.map(([text]) => text);

beforeEach(() => jest.mocked(showToastNow).mockClear());
afterEach(() => {
  jest.restoreAllMocks();
  navigationRef.current = null;
});

const fact = <Value,>(
  value: Value,
  fetchFresh: ConfirmationValue<Value>['fetchFresh'],
  changedKey?: string,
): ConfirmationValue<Value> => ({
  value,
  loadState: { state: 'success', retry: jest.fn() },
  fetchFresh,
  changedKey,
});
const bruna = { name: 'Bruna' };
const sleep = async () => {
  jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 8 * 3_600_000);
  return '1';
};

test.each([
  { what: 'none has changed', told: [] },
  { what: 'the fee has changed', fee: async () => '2', told: ['terms_have_changed'] },
  {
    what: 'the receiver has changed',
    owner: async () => ({ name: 'Marisol' }),
    told: ['receiver_has_changed'],
  },
  { what: 'the receiver no longer exists', owner: async () => undefined, told: ['receiver_has_changed'] },
  { what: 'a value cannot be loaded', owner: () => Promise.reject(new Error()), told: ['terms_not_loaded'] },
  { what: 'the customer has left the screen', next: 'other', told: ['payment_not_sent'] },
  { what: 'the phone was asleep', fee: sleep, told: ['payment_not_sent'] },
])(
  'checks all values when the customer confirms: $what',
  async ({ fee = async () => '1', owner = async () => ({ ...bruna }), next, told }) => {
    const routes = [{ key: 'confirmation', name: 'TagConfirm' }];
    navigationRef.current = { getRootState: () => ({ routes }) } as never;
    const facts = { fee: fact('1', fee), owner: fact(bruna, owner, 'receiver_has_changed') };
    const { result } = await renderHook(() => useConfirmationValues(facts), { wrapper });
    expect(result.current.shown).toEqual({ fee: '1', owner: bruna });
    const press = result.current.isStillValid();
    if (next) routes.push({ key: next, name: 'TagInput' });
    expect(await press).toBe(told.length === 0);
    expect(toasts()).toEqual(told);
  },
);

test.each([
  { what: 'another receiver', next: { value: 'Marisol' }, told: ['receiver_has_changed'] },
  { what: 'a price', next: { value: '101', isPrice: true }, told: [] },
  { what: 'a value for another choice of the customer', next: { value: '2', about: 'pix' }, told: [] },
])(
  'a change to $what is reported at most once, and a press right after that message is ignored',
  async ({ next, told }) => {
    let now = Date.now();
    jest.spyOn(Date, 'now').mockImplementation(() => now);
    const showing = (shown: Partial<ConfirmationValue<string>>) => ({
      shown: { ...fact('1', async () => shown.value, 'receiver_has_changed'), ...shown },
    });
    const { result, rerender } = await renderHook(
      (facts: ReturnType<typeof showing>) => useConfirmationValues(facts),
      {
        wrapper,
        initialProps: showing({}),
      },
    );
    expect(toasts()).toEqual([]);
    const payment = await storePendingPayment();
    await rerender(showing(next));
    expect(toasts()).toEqual([]);
    if ('end' in payment) payment.end('refused');
    await rerender(showing(next));
    expect(toasts()).toEqual(told);
    now += 250;
    expect(await result.current.isStillValid()).toBe(told.length === 0);
    now += 300;
    expect(await result.current.isStillValid()).toBe(true);
    expect(toasts()).toEqual(told);
  },
);

test("ignores a press if a value has changed during another screen's payment, and reports the change", async () => {
  const other = await storePendingPayment();
  const { result, rerender } = await renderHook(
    (receiver: string) =>
      useConfirmationValues({ receiver: fact(receiver, async () => receiver, 'receiver_has_changed') }),
    { wrapper, initialProps: 'Bruna' },
  );
  await rerender('Marisol');
  if ('end' in other) other.end('done');
  expect(await result.current.isStillValid()).toBe(false);
  expect(toasts()).toEqual(['receiver_has_changed']);
});

test("the state is `failed` if a value can't be converted for the screen", () => {
  const { loadState } = mapConfirmationValue(fact<object>({}, jest.fn()), () => undefined);
  expect(loadState.state).toBe('error');
});

test('after a minute, accepts a press only if the fee is unchanged and the gateway still available', async () => {
  await sandbox.signIn('argentina@zelto.test');
  const { control } = sandbox;
  const way = { gateway: 'rapipagoonline', action: 'WITHDRAWAL' } as const;
  control.fault('/api/v3/transactions/gateways/', { status: 503, body: '' });
  const { result } = await renderHook(() => useConfirmationValues({ fees: useFees(way) }), { wrapper });
  const fee = () => result.current.shown?.fees.fee;
  await waitFor(() => expect(result.current.loadState.state).toBe('error'));
  expect(fee()).toBeUndefined();
  await act(() => result.current.loadState.retry());
  await waitFor(() => expect(fee()).toBe('1'));
  expect(await result.current.isStillValid()).toBe(true);

  let now = Date.now();
  jest.spyOn(Date, 'now').mockImplementation(() => now);
  const afterPause = async () => {
    now += 61_000;
    let isAgreed = false;
    await act(async () => {
      isAgreed = await result.current.isStillValid();
    });
    return isAgreed;
  };
  control.changeFee(way.gateway, way.action, '5');
  expect(await afterPause()).toBe(false);
  await waitFor(() => expect(fee()).toBe('5'));
  expect(await afterPause()).toBe(true);

  control.failNext('/api/v3/transactions/gateways/', 503);
  expect(await afterPause()).toBe(false);
  expect(fee()).toBe('5');

  control.changeFee(way.gateway, way.action);
  expect(await afterPause()).toBe(false);
  await waitFor(() => expect(result.current.loadState.reason).toBeTruthy());
  expect(toasts()).toEqual(['terms_have_changed', 'terms_not_loaded', 'terms_have_changed']);
});
