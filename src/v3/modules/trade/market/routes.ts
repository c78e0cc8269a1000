import type { ScreenEntry } from '@/app/shared/screens/createScreenGroup';
import { customHeader, noHeader } from '@/app/shared/screens/headers';
import { lazyScreen } from '@/app/shared/screens/lazyScreen';

declare module '@/app/shared/routes' {
  interface RouteParams {
    ZeltoTradeOrderBook: undefined;
    /** Without `pair_code` the pair chosen before is shown. `order_type` is the side, "buy" or "sell". */
    ZeltoTradeCurrencyResume: { pair_code?: string; order_type?: string } | undefined;
    ZeltoTradeChart: undefined;
  }
}

/** The market: its pairs, the order book and the chart. */
export const marketScreens: readonly ScreenEntry[] = [
  {
    name: 'ZeltoTradeOrderBook',
    component: lazyScreen(() => import('./home/ZeltoTradeOrderBook')),
    options: customHeader(),
  },
  {
    name: 'ZeltoTradeCurrencyResume',
    // The chart leads back here, and an order that is being filled in must not be lost.
    keepsState: true,
    component: lazyScreen(() => import('./pair/ZeltoTradeCurrencyResume')),
    options: noHeader,
  },
  {
    name: 'ZeltoTradeChart',
    component: lazyScreen(() => import('./chart/ZeltoTradeChart')),
    options: noHeader,
  },
];
