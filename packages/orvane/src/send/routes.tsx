import type { WalletToken } from '../core/balances';
import { walletHeader } from '../navigation/header';
import { lazyScreen, type WalletRoute } from '../navigation/routes';
import { SCREENS } from '../navigation/screens';

declare module '../navigation/routes' {
  interface WalletRouteParams {
    SelectTokens: undefined;
    SelectAddress: { token: WalletToken };
    /** `domain` is the name that was resolved to the address. */
    SendTransactions: { token: WalletToken; address: string; domain?: string; isZeltoWallet: boolean };
  }
}

export const sendRoutes: WalletRoute[] = [
  {
    name: SCREENS.SELECT_TOKENS,
    component: lazyScreen(() => import('./SelectTokens')),
    options: walletHeader({ titleKey: 'orvane_mobile_select_token', back: 'home' }),
    hidesTabBar: true,
  },
  {
    name: SCREENS.SELECT_ADDRESS,
    component: lazyScreen(() => import('./SelectAddress')),
    options: walletHeader({ titleKey: 'orvane_mobile_choose_send_method' }),
    hidesTabBar: true,
  },
  {
    name: SCREENS.SEND_TRANSACTIONS,
    component: lazyScreen(() => import('./SendTransaction')),
    options: walletHeader({ titleKey: 'send' }),
    hidesTabBar: true,
  },
];
