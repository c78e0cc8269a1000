import { createScreenGroup } from '@/app/shared/screens/createScreenGroup';
import { customHeader } from '@/app/shared/screens/headers';
import { lazyScreen } from '@/app/shared/screens/lazyScreen';

declare module '@/app/shared/routes' {
  interface RouteParams {
    CryptoDetail: { currency: string };
  }
}

export const CurrencyScreens = createScreenGroup({
  key: 'BALANCE_WALLET_SCREENS_GROUP_KEY',
  screens: [
    {
      name: 'CryptoDetail',
      needs: ['currency'],
      component: lazyScreen(() => import('./screens/CryptoDetail')),
      options: customHeader(),
    },
  ],
});
