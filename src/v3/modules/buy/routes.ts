import { createScreenGroup } from '@/app/shared/screens/createScreenGroup';
import { customHeader, noHeader } from '@/app/shared/screens/headers';
import { lazyScreen } from '@/app/shared/screens/lazyScreen';

interface Purchase {
  gateway: string;
  /** The coin to buy. */
  currency?: string;
}

declare module '@/app/shared/routes' {
  interface RouteParams {
    Buy: { currency?: string } | undefined;
    BuyMethods: { currency?: string } | undefined;
    BuySelectCrypto: Purchase;
    BuyCryptoAmount: Purchase;
    /** `amount` is in the account's currency, as an unformatted decimal. */
    BuyCryptoConfirm: { gateway: string; currency: string; amount: string };
    /** Missing parameters are taken from the operation in progress. */
    BuyCryptoDirectBuyAmount: Partial<Purchase> | undefined;
    BuyCryptoDirectBuyBankData: Partial<Purchase> | undefined;
    BuyCryptoDirectBuyResult: { id: string | number };
    ErrorMPCashModal: undefined;
  }
}

export const BuyScreens = createScreenGroup({
  key: 'BUY_SCREENS_GROUP_KEY',
  screens: [
    {
      name: 'Buy',
      component: lazyScreen(() => import('./screens/Buy')),
      options: customHeader({ customAnimation: 'none' }),
    },
    {
      name: 'BuyMethods',
      component: lazyScreen(() => import('./screens/BuyMethods')),
      options: customHeader(),
    },
    {
      name: 'BuySelectCrypto',
      needs: ['gateway'],
      component: lazyScreen(() => import('./screens/BuySelectCrypto')),
      options: customHeader(),
    },
    {
      name: 'BuyCryptoAmount',
      needs: ['gateway'],
      component: lazyScreen(() => import('./screens/BuyCryptoAmount')),
      options: customHeader(),
    },
    {
      name: 'BuyCryptoConfirm',
      resultScreens: ['SwapResult'],
      needs: ['gateway', 'currency', 'amount'],
      component: lazyScreen(() => import('./screens/BuyCryptoConfirm')),
      options: customHeader(),
    },
    {
      name: 'BuyCryptoDirectBuyAmount',
      resultScreens: ['BuyCryptoDirectBuyResult'],
      component: lazyScreen(() => import('./screens/BuyCryptoDirectBuyAmount')),
      options: customHeader(),
    },
    {
      name: 'BuyCryptoDirectBuyBankData',
      component: lazyScreen(() => import('./screens/BuyCryptoDirectBuyBankData')),
      options: customHeader(),
    },
    {
      name: 'BuyCryptoDirectBuyResult',
      needs: ['id'],
      component: lazyScreen(() => import('./screens/BuyCryptoDirectBuyResult')),
      options: customHeader(),
    },
  ],
});

export const BuyNotices = createScreenGroup({
  key: 'ONBOARDING_SCREENS_GROUP_KEY',
  screens: [
    {
      name: 'ErrorMPCashModal',
      component: lazyScreen(() => import('./unused/ErrorMPCashModal')),
      options: { ...noHeader, presentation: 'transparentModal' },
    },
  ],
});
