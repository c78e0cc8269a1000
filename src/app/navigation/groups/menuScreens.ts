import { createScreenGroup } from '@/app/shared/screens/createScreenGroup';
import { noHeader } from '@/app/shared/screens/headers';
import { lazyScreen } from '@/app/shared/screens/lazyScreen';

declare module '@/app/shared/routes' {
  interface RouteParams {
    Menu: { isFromBottomBar?: boolean } | undefined;
  }
}

export const MenuScreens = createScreenGroup({
  key: 'MENU_SCREENS_GROUP_KEY',
  screens: [
    { name: 'Menu', component: lazyScreen(() => import('@/app/screens/MenuScreen')), options: noHeader },
  ],
});
