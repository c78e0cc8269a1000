import { createScreenGroup } from '@/app/shared/screens/createScreenGroup';
import { customHeader } from '@/app/shared/screens/headers';
import { lazyScreen } from '@/app/shared/screens/lazyScreen';

declare module '@/app/shared/routes' {
  interface RouteParams {
    PixAccounts: undefined;
    PixAccountForm: undefined;
  }
}

export const PixKeysScreens = createScreenGroup({
  key: 'COMMON_SCREENS_GROUP_KEY',
  screens: [
    {
      name: 'PixAccounts',
      component: lazyScreen(() => import('./screens/PixAccounts')),
      options: customHeader(),
    },
    {
      name: 'PixAccountForm',
      component: lazyScreen(() => import('./screens/PixAccountForm')),
      options: customHeader(),
    },
  ],
});
