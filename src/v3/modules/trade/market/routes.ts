import type { ScreenEntry } from '@/app/shared/screens/createScreenGroup';
import { noHeader } from '@/app/shared/screens/headers';
import { lazyScreen } from '@/app/shared/screens/lazyScreen';

declare module '@/app/shared/routes' {
  interface RouteParams {
    ZeltoTradeOrderBook: undefined;
    /** Without a pair it goes on with the one chosen before. The type of the order is its side, "buy" or "sell". */
    ZeltoTradeCurrencyResume: { pair_code?: string; order_type?: string } | undefined;
    ZeltoTradeChart: undefined;
  }
}

/** The market: its pairs, the order book and the chart. */
export const marketScreens: readonly ScreenEntry[] = [
  {
    name: 'ZeltoTradeOrderBook',
    component: lazyScreen(() => import('./home/ZeltoTradeOrderBook')),
    options: noHeader,
  },
  {
    name: 'ZeltoTradeCurrencyResume',
    // The chart leads back to an order that is being filled in.
    goesOn: true,
    component: lazyScreen(() => import('./pair/ZeltoTradeCurrencyResume')),
    options: noHeader,
  },
  {
    name: 'ZeltoTradeChart',
    component: lazyScreen(() => import('./chart/ZeltoTradeChart')),
    options: noHeader,
  },
];
