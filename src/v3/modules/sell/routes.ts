import { createScreenGroup } from '@/app/shared/screens/createScreenGroup';
import { customHeader } from '@/app/shared/screens/headers';
import { lazyScreen } from '@/app/shared/screens/lazyScreen';
import type { PricePromise } from '@/store/slices/promise';

declare module '@/app/shared/routes' {
  interface RouteParams {
    /** The ticker of the coin to start with. Callers use either name. */
    SellCryptoAmount: { crypto?: string; currency?: string } | undefined;
    SellCryptoConfirm: {
      /** The coins that are sold, in plain digits. */
      crypto: string;
      ticker: string;
      /** Guaranteed for a while. */
      price: PricePromise;
    };
    /** The sale whose money goes to the chosen bank account. */
    SellAccountBankTransfer: RouteParams['ConfirmCashOutGlobal'];
  }
}

export const SellScreens = createScreenGroup({
  key: 'SELL_SCREENS_GROUP_KEY',
  screens: [
    {
      name: 'SellCryptoAmount',
      component: lazyScreen(() => import('./screens/SellCryptoAmount')),
      options: customHeader(),
    },
    {
      name: 'SellCryptoConfirm',
      resultScreens: ['SwapResult'],
      needs: ['crypto', 'ticker', 'price'],
      component: lazyScreen(() => import('./screens/SellCryptoConfirm')),
      options: customHeader(),
    },
    {
      name: 'SellAccountBankTransfer',
      needs: ['ticker', 'gateway', 'amount'],
      component: lazyScreen(() => import('./screens/SellAccountBankTransfer')),
      options: customHeader(),
    },
  ],
});
