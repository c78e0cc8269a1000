import { createScreenGroup } from '@/app/shared/screens/createScreenGroup';
import { customHeader } from '@/app/shared/screens/headers';
import { lazyScreen } from '@/app/shared/screens/lazyScreen';

declare module '@/app/shared/routes' {
  interface RouteParams {
    Rates: undefined;
  }
}

export const PricesScreens = createScreenGroup({
  key: 'COMMON_SCREENS_GROUP_KEY',
  screens: [
    { name: 'Rates', component: lazyScreen(() => import('./screens/Rates')), options: customHeader() },
  ],
});
