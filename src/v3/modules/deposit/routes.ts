import { createScreenGroup } from '@/app/shared/screens/createScreenGroup';
import { customHeader } from '@/app/shared/screens/headers';
import { lazyScreen } from '@/app/shared/screens/lazyScreen';

declare module '@/app/shared/routes' {
  interface RouteParams {
    /** `currency` limits the list to the methods for that currency; `gateway` opens a method at once. */
    CashInMethods: { currency?: string; gateway?: string } | undefined;
    CashInAmount: { gateway: string };
    CashInBankData: undefined;
    CashInCashResume: undefined;
    CashInPix: undefined;
    CvuInfo: { fromProfile?: boolean } | undefined;
    /** `cvu_label` is the current alias. */
    CvuEdit: { cvu_label?: string } | undefined;
  }
}

export const CashInScreens = createScreenGroup({
  key: 'CASH_IN_SCREENS_GROUP_KEY',
  screens: [
    {
      name: 'CashInAmount',
      needs: ['gateway'],
      component: lazyScreen(() => import('./screens/CashInAmount')),
      options: customHeader(),
      params: { gateway: 'mercadopago' },
    },
    {
      name: 'CashInBankData',
      component: lazyScreen(() => import('./screens/CashInBankData')),
      options: customHeader(),
    },
    {
      name: 'CashInMethods',
      component: lazyScreen(() => import('./screens/CashInMethods')),
      options: customHeader(),
    },
    {
      name: 'CashInCashResume',
      component: lazyScreen(() => import('./screens/CashInCashResume')),
      options: customHeader(),
    },
    {
      name: 'CashInPix',
      component: lazyScreen(() => import('./screens/CashInPix')),
      options: customHeader(),
    },
  ],
});

/** Screens about the customer's own account number in Argentina (CVU). */
export const CvuScreens = createScreenGroup({
  key: 'COMMON_SCREENS_GROUP_KEY',
  screens: [
    {
      name: 'CvuInfo',
      component: lazyScreen(() => import('./screens/CvuInfo')),
      options: customHeader(),
    },
    {
      name: 'CvuEdit',
      component: lazyScreen(() => import('./screens/CvuEdit')),
      options: customHeader(),
    },
  ],
});
