import { act, renderHook, waitFor } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import { Provider } from 'react-redux';
import { testSandbox } from '@/api/testing/testSandbox';
import { setCurrentFirstBuyAndSellPriceOrders } from '@/money/market/tradeActions';
import { store } from '@/store/store';
import { useGetMarketPrice, useNotablePrice } from './useGetMarketPrice';

const sandbox = testSandbox();
const wrapper = ({ children }: PropsWithChildren) => <Provider store={store}>{children}</Provider>;
const buy = { base: 'BTC', quote: 'USDT', isBuy: true, value: '100' };
const PATH = '/market/order/price/estimate';

const offerAt = (price: number) =>
  store.dispatch(setCurrentFirstBuyAndSellPriceOrders({ firstBuyPrice: price, firstSellPrice: price }));

test('replaces an estimate when the order changes, the market crashes or the device was asleep', async () => {
  await sandbox.signIn('trader@zelto.test');
  offerAt(60_000);
  const late = sandbox.control.hold(PATH);
  const { result, rerender, unmount } = await renderHook(
    (question: typeof buy) => useGetMarketPrice(question, true),
    { wrapper, initialProps: buy },
  );
  await late.arrived;
  await rerender({ ...buy, value: '9000' });
  expect(result.current).toMatchObject({ estimateUnitPrice: 0, loadingUnitPrice: true });
  await waitFor(() => expect(result.current.loadingUnitPrice).toBe(false));
  const { estimateUnitPrice } = result.current;
  expect(estimateUnitPrice).toBeGreaterThan(0);

  late.release();
  await waitFor(() => expect(sandbox.control.requests(PATH).every(({ status }) => status)).toBe(true));
  expect(result.current.estimateUnitPrice).toBe(estimateUnitPrice);

  const price = () => act(() => result.current.confirmationValue.fetchFresh());
  sandbox.control.setTradePrice('BTC_USDT', 1.01 * estimateUnitPrice);
  offerAt(70_000);
  expect(await price()).toBe(estimateUnitPrice);
  sandbox.control.setTradePrice('BTC_USDT', 2 * estimateUnitPrice);
  offerAt(61_000);
  expect(await price()).toBe(estimateUnitPrice);
  offerAt(120_000);
  expect(await price()).toBeGreaterThan(1.5 * estimateUnitPrice);

  sandbox.control.setTradePrice('BTC_USDT', estimateUnitPrice);
  const morning = Date.now() + 8 * 3_600_000;
  const clock = jest.spyOn(Date, 'now').mockReturnValue(morning);
  expect(await price()).toBeLessThan(1.5 * estimateUnitPrice);
  clock.mockRestore();
  await rerender({ ...buy, isBuy: false });
  expect(result.current.estimateUnitPrice).toBe(0);
  // Nobody offers as many bitcoins.
  await rerender({ ...buy, value: '900000' });
  await waitFor(() => expect(result.current.loadingUnitPrice).toBe(false));
  expect(result.current.estimateUnitPrice).toBe(0);
  await unmount();
});

test('a price has to be read again once small steps have added up', async () => {
  const { result, rerender } = await renderHook(useNotablePrice, { initialProps: 0 });
  const notablePrices = [];
  for (const price of [1000, 1000.6, 1001.2, 1000.6, 0, 1000.6]) {
    await rerender(price);
    notablePrices.push(result.current);
  }
  expect(notablePrices).toEqual([1000, 1000, 1001.2, 1001.2, 0, 1000.6]);
});
