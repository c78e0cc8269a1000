import { createScreenGroup } from '../createScreenGroup';
import { noHeader } from '../headers';
import { lazyScreen } from '../lazyScreen';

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
