import type { WalletRoute } from '../navigation/routes';
import { SCREENS } from '../navigation/screens';
import ErrorScreen from './ErrorScreen';
import SuccessScreen from './SuccessScreen';

declare module '../navigation/routes' {
  interface WalletRouteParams {
    /**
     * `subtitle` replaces the sentence that is made from `amount`, `currency` and `address`. Without `isSend`
     * the screen reports a deposit.
     */
    SuccessScreen: {
      amount?: string;
      currency?: string;
      address?: string;
      subtitle?: string;
      isSend?: boolean;
    };
    /** `isUncertain`: the transaction may have been carried out all the same. */
    ErrorScreen: { error?: string; isUncertain?: boolean } | undefined;
  }
}

/** Loaded together with the wallet, not lazily: after a payment the connection may be down. */
export const resultRoutes: WalletRoute[] = [
  { name: SCREENS.SUCCESS, component: SuccessScreen, hidesTabBar: true },
  { name: SCREENS.ERROR, component: ErrorScreen, hidesTabBar: true },
];
