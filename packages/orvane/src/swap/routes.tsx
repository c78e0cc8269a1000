import type { WalletToken } from '../core/balances';
import { walletHeader } from '../navigation/header';
import { lazyScreen, type WalletRoute } from '../navigation/routes';
import { SCREENS } from '../navigation/screens';
import { NetworkSelector } from '../networks/NetworkSelector';
import { AllowanceInfo } from './AllowanceInfo';
import { NativeSwapInfo } from './NativeSwapInfo';
import type { SwapChoice } from './swapModel';

declare module '../navigation/routes' {
  interface WalletRouteParams {
    OrvaneSwap: { choice: SwapChoice } | undefined;
    SelectTokensToSwap: { side: 'from' | 'to'; choice: SwapChoice };
    /** `amount` is in tokens and plain digits, such as "0.5". */
    Allowance: { token: WalletToken; amount: string; choice: SwapChoice };
    /**
     * `units` is `amount` in smallest units, `worth` its value in dollars if that is known. `swapKey` is the key
     * of the swap screen, on which the amount was typed.
     */
    NativeSwap: { amount: string; units: string; worth?: string; choice: SwapChoice; swapKey: string };
  }
}

export const swapRoutes: WalletRoute[] = [
  {
    name: SCREENS.SWAP,
    component: lazyScreen(() => import('./Swap')),
    options: walletHeader({ back: 'home', right: () => <NetworkSelector isZurEnabled={false} /> }),
    hidesTabBar: true,
  },
  {
    name: SCREENS.SELECT_TOKENS_TO_SWAP,
    component: lazyScreen(() => import('./SelectTokensToSwap')),
    options: walletHeader({ titleKey: 'orvane_mobile_select_token' }),
    hidesTabBar: true,
  },
  {
    name: SCREENS.SWAP_ALLOWANCE,
    component: lazyScreen(() => import('./Allowance')),
    options: walletHeader({ titleKey: 'orvane_mobile_allowance_title', right: () => <AllowanceInfo /> }),
    hidesTabBar: true,
  },
  {
    name: SCREENS.SWAP_NATIVE,
    component: lazyScreen(() => import('./NativeSwap')),
    options: walletHeader({ titleKey: 'conversion_review', right: () => <NativeSwapInfo /> }),
    hidesTabBar: true,
  },
];
