import { createScreenGroup } from '@/app/shared/screens/createScreenGroup';
import { customHeader, noHeader } from '@/app/shared/screens/headers';
import { lazyScreen } from '@/app/shared/screens/lazyScreen';

interface ActivityParams {
  /** Shows only transactions in this currency. */
  currency?: string;
  /** The transaction whose details are open at first. */
  id?: string | number;
}

declare module '@/app/shared/routes' {
  interface RouteParams {
    ActivityClass: ActivityParams | undefined;
    ActivityList: ActivityParams | undefined;
    TransactionVoucher: { id: string | number };
    TransactionResult: { id: string | number };
  }
}

const activity = lazyScreen(() => import('./screens/ActivityClass'));

/** The screens with the customer's transactions. */
export const ActivityScreens = createScreenGroup({
  key: 'BALANCE_WALLET_SCREENS_GROUP_KEY',
  screens: [
    { name: 'ActivityClass', component: activity, options: customHeader() },
    { name: 'ActivityList', component: activity, options: customHeader() },
    {
      name: 'TransactionVoucher',
      needs: ['id'],
      component: lazyScreen(() => import('./screens/TransactionVoucher')),
      options: customHeader({ isModal: true, backIcon: 'CloseCross' }),
    },
    {
      name: 'TransactionResult',
      needs: ['id'],
      component: lazyScreen(() => import('./screens/TransactionResult')),
      options: { ...noHeader, presentation: 'modal' },
    },
  ],
});
