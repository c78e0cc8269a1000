import { createScreenGroup } from '@/app/shared/screens/createScreenGroup';
import { customHeader } from '@/app/shared/screens/headers';
import { lazyScreen } from '@/app/shared/screens/lazyScreen';

declare module '@/app/shared/routes' {
  interface RouteParams {
    ZltHome: undefined;
    ZltInitial: undefined;
  }
}

export const RewardsScreens = createScreenGroup({
  key: 'COMMON_SCREENS_GROUP_KEY',
  screens: [
    { name: 'ZltHome', component: lazyScreen(() => import('./ZltHome')), options: customHeader() },
    {
      name: 'ZltInitial',
      component: lazyScreen(() => import('./ZltInitial')),
      options: customHeader({ isModal: true, backIcon: 'CloseCross' }),
    },
  ],
});
