import type { CustomGasFees } from '../core/data';
import { walletHeader } from '../navigation/header';
import { lazyScreen, type WalletRoute } from '../navigation/routes';
import { SCREENS } from '../navigation/screens';

declare module '../navigation/routes' {
  interface WalletRouteParams {
    /** `minMaxFee`: the lowest maximum fee per unit of gas, in wei. `leastGas`: the gas that is needed. */
    SelectCustomGas: { minMaxFee?: string; leastGas?: string; suggested?: CustomGasFees | null } | undefined;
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
