import { walletHeader } from '../navigation/header';
import { lazyScreen, type WalletRoute } from '../navigation/routes';
import { SCREENS } from '../navigation/screens';

declare module '../navigation/routes' {
  interface WalletRouteParams {
    /** The least that the network takes for a unit of gas now, in wei. */
    SelectCustomGas: { minMaxFee?: string } | undefined;
  }
}

export const transactionRoutes: WalletRoute[] = [
  {
    name: SCREENS.SELECT_CUSTOM_GAS,
    component: lazyScreen(() => import('./SelectCustomPriority')),
    options: walletHeader({ titleKey: 'orvane_mobile_custom_gas_title' }),
    hidesTabBar: true,
  },
];
