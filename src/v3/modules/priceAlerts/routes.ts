import { createScreenGroup } from '@/app/shared/screens/createScreenGroup';
import { customHeader } from '@/app/shared/screens/headers';
import { lazyScreen } from '@/app/shared/screens/lazyScreen';

declare module '@/app/shared/routes' {
  interface RouteParams {
    PriceAlerts: { currency: string };
    CreateAlert: { currency: string };
  }
}

export const PriceAlertScreens = createScreenGroup({
  key: 'PRICE_ALERT_SCREENS_GROUP_KEY',
  screens: [
    {
      name: 'PriceAlerts',
      needs: ['currency'],
      component: lazyScreen(() => import('./screens/PriceAlerts')),
      options: customHeader(),
    },
    {
      name: 'CreateAlert',
      needs: ['currency'],
      component: lazyScreen(() => import('./screens/CreateAlert')),
      options: customHeader(),
    },
  ],
});
