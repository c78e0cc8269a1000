import { act, renderHook, waitFor } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import { Provider } from 'react-redux';
import { testSandbox } from '@/api/testing/testSandbox';
import { noteDown } from '@/api/underWay';
import { navigationRef } from '@/app/shared/navigation';
import { toastAtOnce } from '@/app/shared/toast';
import { store } from '@/store/store';
import { useFees } from '../gateways/useGateways';
import { type Fact, factFrom } from './facts';
import { useAgreement } from './useAgreement';

jest.mock('@/app/shared/toast');

const sandbox = testSandbox();
const wrapper = ({ children }: PropsWithChildren) => <Provider store={store}>{children}</Provider>;
const toasts = () => jest.mocked(toastAtOnce).mock.calls.map(([text]) => text);

beforeEach(() => jest.mocked(toastAtOnce).mockClear());
afterEach(() => {
  jest.restoreAllMocks();
  navigationRef.current = null;
});

const fact = <Value,>(value: Value, readNow: Fact<Value>['readNow'], changedKey?: string): Fact<Value> => ({
  value,
  reading: { state: 'known', retry: jest.fn() },
  readNow,
  changedKey,
});
const bruna = { name: 'Bruna' };
const sleep = async () => {
  jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 8 * 3_600_000);
  return '1';
};

test.each([
  { what: 'what is still so', told: [] },
  { what: 'another fee', fee: async () => '2', told: ['terms_have_changed'] },
  { what: 'another receiver', owner: async () => ({ name: 'Marisol' }), told: ['receiver_has_changed'] },
  { what: 'a receiver who has gone', owner: async () => undefined, told: ['receiver_has_changed'] },
  { what: 'what nobody can say', owner: () => Promise.reject(new Error()), told: ['terms_not_loaded'] },
  { what: 'a screen that was left meanwhile', next: 'other', told: ['payment_not_sent'] },
  { what: 'a phone that was put away meanwhile', fee: sleep, told: ['payment_not_sent'] },
])('notices $what', async ({ fee = async () => '1', owner = async () => ({ ...bruna }), next, told }) => {
  const routes = [{ key: 'confirmation', name: 'TagConfirm' }];
  navigationRef.current = { getRootState: () => ({ routes }) } as never;
  const facts = { fee: fact('1', fee), owner: fact(bruna, owner, 'receiver_has_changed') };
  const { result } = await renderHook(() => useAgreement(facts), { wrapper });
  expect(result.current.shown).toEqual({ fee: '1', owner: bruna });
  const press = result.current.holds();
  if (next) routes.push({ key: next, name: 'TagInput' });
  expect(await press).toBe(told.length === 0);
  expect(toasts()).toEqual(told);
});

test.each([
  { what: 'another receiver', next: { value: 'Marisol' }, told: ['receiver_has_changed'] },
  { what: 'a price that moves by itself', next: { value: '101', isPrice: true }, told: [] },
  { what: 'something else that the customer has chosen', next: { value: '2', about: 'pix' }, told: [] },
])(
  'a change to $what is reported at most once, and a press right after that message is ignored',
  async ({ next, told }) => {
    let now = Date.now();
    jest.spyOn(Date, 'now').mockImplementation(() => now);
    const showing = (shown: Partial<Fact<string>>) => ({
      shown: { ...fact('1', async () => shown.value, 'receiver_has_changed'), ...shown },
    });
    const { result, rerender } = await renderHook(
      (facts: ReturnType<typeof showing>) => useAgreement(facts),
      {
        wrapper,
        initialProps: showing({}),
      },
    );
    expect(toasts()).toEqual([]);
    const payment = await noteDown();
    await rerender(showing(next));
    expect(toasts()).toEqual([]);
    if ('end' in payment) payment.end('refused');
    await rerender(showing(next));
    expect(toasts()).toEqual(told);
    now += 250;
    expect(await result.current.holds()).toBe(told.length === 0);
    now += 300;
    expect(await result.current.holds()).toBe(true);
    expect(toasts()).toEqual(told);
  },
);

test("a change during another screen's payment is reported before a press counts", async () => {
  const other = await noteDown();
  const { result, rerender } = await renderHook(
    (receiver: string) =>
      useAgreement({ receiver: fact(receiver, async () => receiver, 'receiver_has_changed') }),
    { wrapper, initialProps: 'Bruna' },
  );
  await rerender('Marisol');
  if ('end' in other) other.end('done');
  expect(await result.current.holds()).toBe(false);
  expect(toasts()).toEqual(['receiver_has_changed']);
});

test("a fact that a screen can't convert has failed", () => {
  const { reading } = factFrom(fact<object>({}, jest.fn()), () => undefined);
  expect(reading.state).toBe('failed');
});

test('after a minute a press counts only if the fee is the same and the gateway still open', async () => {
  await sandbox.signIn('argentina@zelto.test');
  const { control } = sandbox;
  const way = { gateway: 'rapipagoonline', action: 'WITHDRAWAL' } as const;
  control.fault('/api/v3/transactions/gateways/', { status: 503, body: '' });
  const { result } = await renderHook(() => useAgreement({ fees: useFees(way) }), { wrapper });
  const fee = () => result.current.shown?.fees.fee;
  await waitFor(() => expect(result.current.reading.state).toBe('failed'));
  expect(fee()).toBeUndefined();
  await act(() => result.current.reading.retry());
  await waitFor(() => expect(fee()).toBe('1'));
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
  await waitFor(() => expect(fee()).toBe('5'));
  expect(await afterPause()).toBe(true);

  control.failNext('/api/v3/transactions/gateways/', 503);
  expect(await afterPause()).toBe(false);
  expect(fee()).toBe('5');

  control.changeFee(way.gateway, way.action);
  expect(await afterPause()).toBe(false);
  await waitFor(() => expect(result.current.reading.reason).toBeTruthy());
  expect(toasts()).toEqual(['terms_have_changed', 'terms_not_loaded', 'terms_have_changed']);
});
