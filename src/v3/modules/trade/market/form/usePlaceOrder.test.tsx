import { act, renderHook } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import { Provider } from 'react-redux';
import { testSandbox } from '@/api/testing/testSandbox';
import { OrdersSideEnum, OrdersTypeEnum } from '@/store/constants/tradeOrders';
import type { TradeOrder } from '@/store/slices/zeltoTrade';
import { store } from '@/store/store';
import { useOrderCancellation } from '../../account/orders/useOrderCancellation';
import { usePlaceOrder } from './usePlaceOrder';

const sandbox = testSandbox();
const wrapper = ({ children }: PropsWithChildren) => <Provider store={store}>{children}</Provider>;
const order = {
  pair: 'BTC_USDT',
  type: OrdersSideEnum.BUY,
  subtype: OrdersTypeEnum.LIMIT,
  unit_price: 1,
  amount: 1,
};
const REFRESH = '/api/sso/token/refresh/';

test('an order is not placed if the phone was asleep since the press, even if the session is renewed at a second try', async () => {
  sandbox.control.setTokenLifetimes({ access: 1 });
  await sandbox.signIn('trader@zelto.test');
  sandbox.control.failNext(REFRESH, 503);
  const { arrived, release } = sandbox.control.hold(REFRESH);
  const options = { pairCode: 'BTC_USDT', setLoading: () => undefined };
  const { result } = await renderHook(() => usePlaceOrder(options), { wrapper });
  const now = jest.spyOn(Date, 'now');
  await act(async () => {
    const placing = result.current.place(order);
    await arrived;
    now.mockReturnValue(Date.now() + 8 * 3_600_000);
    release();
    await placing;
  });
  now.mockRestore();
  expect(sandbox.control.requests('/trade/v2/market/create_order/')).toEqual([]);
  expect(store.getState().toast_norvela.textToast).toBe('payment_not_sent');
});

test('an order is not reported as cancelled if the phone was asleep since the press and nothing was sent', async () => {
  sandbox.control.setTokenLifetimes({ access: 1 });
  await sandbox.signIn('trader@zelto.test');
  const { arrived, release } = sandbox.control.hold(REFRESH);
  const readAgain = () => async () => undefined;
  const { result } = await renderHook(() => useOrderCancellation(readAgain), { wrapper });
  const now = jest.spyOn(Date, 'now');
  await act(async () => {
    const cancelling = result.current.cancel({ id: 1 } as TradeOrder);
    await arrived;
    now.mockReturnValue(Date.now() + 8 * 3_600_000);
    release();
    await cancelling;
  });
  now.mockRestore();
  expect(store.getState().toast_norvela.textToast).toBe('payment_not_sent');
});
