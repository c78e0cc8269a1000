import { lazyScreen, type WalletRoute } from '../navigation/routes';
import { SCREENS } from '../navigation/screens';

declare module '../navigation/routes' {
  interface WalletRouteParams {
    /** `subtitle` takes the place of the sentence that the others make. Without `isSend` something has been deposited. */
    SuccessScreen: {
      amount?: string;
      currency?: string;
      address?: string;
      subtitle?: string;
      isSend?: boolean;
    };
    /** `isUncertain`: it may have happened all the same. */
    ErrorScreen: { error?: string; isUncertain?: boolean } | undefined;
  }
}

export const resultRoutes: WalletRoute[] = [
  { name: SCREENS.SUCCESS, component: lazyScreen(() => import('./SuccessScreen')), hidesTabBar: true },
  { name: SCREENS.ERROR, component: lazyScreen(() => import('./ErrorScreen')), hidesTabBar: true },
];
