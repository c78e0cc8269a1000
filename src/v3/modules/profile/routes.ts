import { createScreenGroup } from '@/app/shared/screens/createScreenGroup';
import { customHeader } from '@/app/shared/screens/headers';
import { lazyScreen } from '@/app/shared/screens/lazyScreen';

declare module '@/app/shared/routes' {
  interface RouteParams {
    Settings: undefined;
  }
}

export const ProfileScreens = createScreenGroup({
  key: 'COMMON_SCREENS_GROUP_KEY',
  screens: [
    {
      name: 'Settings',
      component: lazyScreen(() => import('./screens/Settings')),
      options: customHeader(),
    },
  ],
});
