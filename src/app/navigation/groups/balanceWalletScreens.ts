import { createScreenGroup } from '../createScreenGroup';
import { customHeader, noHeader } from '../headers';
import { lazyScreen } from '../lazyScreen';

declare module '@/app/shared/routes' {
  interface RouteParams {
    PnlPreview: undefined;
    Balance: { link?: string } | undefined;
  }
}

/** What the customer owns. */
export const BalanceWalletScreens = createScreenGroup({
  key: 'BALANCE_WALLET_SCREENS_GROUP_KEY',
  screens: [
    {
      name: 'PnlPreview',
      component: lazyScreen(() => import('@/v3/modules/balance/screens/PnlPreview')),
      options: customHeader(),
    },
    {
      name: 'Balance',
      component: lazyScreen(() => import('@/v3/modules/balance/screens/BalanceWallet')),
      options: noHeader,
    },
  ],
});
