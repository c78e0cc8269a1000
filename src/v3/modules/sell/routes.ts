import { createScreenGroup } from '@/app/shared/screens/createScreenGroup';
import { customHeader } from '@/app/shared/screens/headers';
import { lazyScreen } from '@/app/shared/screens/lazyScreen';
import type { Deadline } from '@/money/quotes/deadline';
import type { PricePromise } from '@/store/slices/promise';

declare module '@/app/shared/routes' {
  interface RouteParams {
    /** `crypto` is the ticker to begin with. */
    SellCryptoAmount: { crypto?: string } | undefined;
    SellCryptoConfirm: {
      /** The coins that are sold, in plain digits. */
      crypto: string;
      ticker: string;
      gateway: string;
      promise: PricePromise;
      deadline: Deadline;
    };
    SellAccountBankTransfer: undefined;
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
      endsOn: ['SwapResult'],
      needs: ['crypto', 'ticker', 'gateway', 'promise'],
      component: lazyScreen(() => import('./screens/SellCryptoConfirm')),
      options: customHeader(),
    },
    {
      name: 'SellAccountBankTransfer',
      component: lazyScreen(() => import('./screens/SellAccountBankTransfer')),
      options: customHeader(),
    },
  ],
});
