import type { FailureBody } from '@/api/request/answer';
import type { ScreenEntry } from '@/app/shared/screens/createScreenGroup';
import { customHeader, noHeader } from '@/app/shared/screens/headers';
import { lazyScreen } from '@/app/shared/screens/lazyScreen';

declare module '@/app/shared/routes' {
  interface RouteParams {
    ZeltoTradeBalances: undefined;
    ZeltoTradeOrders: undefined;
    /** Shows the `currentOrder` of the trading slice. */
    ZeltoTradeOrdersDetail: undefined;
    ZeltoTradeAvancedFilters: undefined;
    ZeltoTradeChangePair: undefined;
    ZeltoTradeTransfer: undefined;
    ZeltoTradeTransferChangeCurrency: undefined;
    ZeltoTradeTransferFeedback: { outcome: 'done' | 'refused' | 'unknown' };
    ZeltoTradeTaxLevel: undefined;
    ZeltoTradeOperationTaxes: undefined;
    ZeltoTradePresentationTrade: undefined;
    /** `err` is the trading back end's error response, if it refuses the customer. */
    ZeltoTradeCompleteValidation: { err?: FailureBody } | undefined;
    ZeltoTradeTradePreferences: undefined;
  }
}

/** The trading account: its balances, orders, transfers and fees. */
export const accountScreens: readonly ScreenEntry[] = [
  {
    name: 'ZeltoTradeBalances',
    component: lazyScreen(() => import('./balances/ZeltoTradeBalances')),
    options: customHeader(),
  },
  {
    name: 'ZeltoTradeOrders',
    component: lazyScreen(() => import('./orders/ZeltoTradeOrders')),
    options: customHeader(),
  },
  {
    name: 'ZeltoTradeOrdersDetail',
    component: lazyScreen(() => import('./orders/ZeltoTradeOrdersDetail')),
    options: customHeader(),
  },
  {
    name: 'ZeltoTradeAvancedFilters',
    component: lazyScreen(() => import('./orders/ZeltoTradeAvancedFilters')),
    options: customHeader(),
  },
  {
    name: 'ZeltoTradeChangePair',
    component: lazyScreen(() => import('./orders/ZeltoTradeChangePair')),
    options: customHeader(),
  },
  {
    name: 'ZeltoTradeTransfer',
    component: lazyScreen(() => import('./transfer/ZeltoTradeTransfer')),
    options: customHeader(),
  },
  {
    name: 'ZeltoTradeTransferChangeCurrency',
    component: lazyScreen(() => import('./transfer/ZeltoTradeTransferChangeCurrency')),
    options: customHeader(),
  },
  {
    name: 'ZeltoTradeTransferFeedback',
    needs: ['outcome'],
    component: lazyScreen(() => import('./transfer/ZeltoTradeTransferFeedback')),
    options: noHeader,
  },
  {
    name: 'ZeltoTradeTaxLevel',
    component: lazyScreen(() => import('./fees/ZeltoTradeTaxLevel')),
    options: customHeader(),
  },
  {
    name: 'ZeltoTradeOperationTaxes',
    component: lazyScreen(() => import('./fees/ZeltoTradeOperationTaxes')),
    options: customHeader(),
  },
  {
    name: 'ZeltoTradePresentationTrade',
    component: lazyScreen(() => import('./entrance/ZeltoTradePresentationTrade')),
    options: noHeader,
  },
  {
    name: 'ZeltoTradeCompleteValidation',
    component: lazyScreen(() => import('./entrance/ZeltoTradeCompleteValidation')),
    options: noHeader,
  },
  {
    name: 'ZeltoTradeTradePreferences',
    component: lazyScreen(() => import('./preferences/ZeltoTradeTradePreferences')),
    options: customHeader(),
  },
];
