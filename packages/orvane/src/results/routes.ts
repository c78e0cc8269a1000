import type { WalletRoute } from '../navigation/routes';
import { SCREENS } from '../navigation/screens';
import ErrorScreen from './ErrorScreen';
import SuccessScreen from './SuccessScreen';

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

/** They come with the wallet: once something has been sent, the line may be down. */
export const resultRoutes: WalletRoute[] = [
  { name: SCREENS.SUCCESS, component: SuccessScreen, hidesTabBar: true },
  { name: SCREENS.ERROR, component: ErrorScreen, hidesTabBar: true },
];
