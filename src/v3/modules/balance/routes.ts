import { createScreenGroup } from '@/app/shared/screens/createScreenGroup';
import { customHeader, noHeader } from '@/app/shared/screens/headers';
import { lazyScreen } from '@/app/shared/screens/lazyScreen';

declare module '@/app/shared/routes' {
  interface RouteParams {
    PnlPreview: undefined;
    Balance: { link?: string } | undefined;
    BalanceWalletList: undefined;
  }
}

/** Screens that show what the customer owns. */
export const BalanceWalletScreens = createScreenGroup({
  key: 'BALANCE_WALLET_SCREENS_GROUP_KEY',
  screens: [
    {
      name: 'PnlPreview',
      component: lazyScreen(() => import('./screens/PnlPreview')),
      options: customHeader(),
    },
    {
      name: 'Balance',
      component: lazyScreen(() => import('./screens/BalanceWallet')),
      options: noHeader,
    },
    {
      name: 'BalanceWalletList',
      component: lazyScreen(() => import('./screens/BalanceWalletList')),
      options: customHeader(),
    },
  ],
});
