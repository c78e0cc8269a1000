import { createScreenGroup } from '@/app/shared/screens/createScreenGroup';
import { customHeader } from '@/app/shared/screens/headers';
import { lazyScreen } from '@/app/shared/screens/lazyScreen';

declare module '@/app/shared/routes' {
  interface RouteParams {
    Uma: undefined;
    UmaCompleteTag: undefined;
    /** `uuid` identifies the payment. `sendCurrency` is the currency preselected for paying. */
    UmaCompleteAmount: { uuid: string; sendCurrency?: string };
    UmaConfirmTxn: { uuid: string; promise: string };
    UmaResultTxn: undefined;
  }
}

/** Screens for payments to customers of other services, who are identified by their UMA address. */
export const UmaScreens = createScreenGroup({
  key: 'UMA_SCREENS_GROUP_KEY',
  screens: [
    {
      name: 'Uma',
      component: lazyScreen(() => import('./screens/Uma')),
      options: customHeader({ isTransparent: true }),
    },
    {
      name: 'UmaCompleteTag',
      component: lazyScreen(() => import('./screens/UmaCompleteTag')),
      options: customHeader(),
    },
    {
      name: 'UmaCompleteAmount',
      needs: ['uuid'],
      component: lazyScreen(() => import('./screens/UmaCompleteAmount')),
      options: customHeader(),
      params: { uuid: '', sendCurrency: 'BTC' },
    },
    {
      name: 'UmaConfirmTxn',
      resultScreens: ['UmaResultTxn'],
      needs: ['uuid', 'promise'],
      component: lazyScreen(() => import('./screens/UmaConfirmTxn')),
      options: customHeader(),
      params: { uuid: '', promise: '' },
    },
    {
      name: 'UmaResultTxn',
      component: lazyScreen(() => import('./screens/UmaResultTxn')),
      options: customHeader(),
    },
  ],
});
