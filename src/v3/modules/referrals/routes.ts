import { createScreenGroup } from '@/app/shared/screens/createScreenGroup';
import { customHeader } from '@/app/shared/screens/headers';
import { lazyScreen } from '@/app/shared/screens/lazyScreen';

declare module '@/app/shared/routes' {
  interface RouteParams {
    Referrals: undefined;
    ReferralsHistory: undefined;
  }
}

export const ReferralsScreens = createScreenGroup({
  key: 'COMMON_SCREENS_GROUP_KEY',
  screens: [
    { name: 'Referrals', component: lazyScreen(() => import('./ReferralsScreen')), options: customHeader() },
    {
      name: 'ReferralsHistory',
      component: lazyScreen(() => import('./ReferralsHistory')),
      options: customHeader(),
    },
  ],
});
