import type { TabName } from '@/app/shared/tabNames';
import { createScreenGroup } from '../createScreenGroup';
import { blockHeader, customHeader, noHeader } from '../headers';
import { lazyScreen } from '../lazyScreen';

declare module '@/app/shared/routes' {
  interface RouteParams {
    BottomTabNavigator: { screen?: TabName; params?: object } | undefined;
    Settings: undefined;
    StorageBrokenModal: { track?: boolean; disassociate?: boolean; removeZeltoCode?: boolean } | undefined;
  }
}

/** The home tabs, and what several features open. */
export const CommonScreens = createScreenGroup({
  key: 'COMMON_SCREENS_GROUP_KEY',
  screens: [
    {
      name: 'BottomTabNavigator',
      component: lazyScreen(() => import('@/app/navigation/BottomTabNavigator')),
      options: noHeader,
    },
    {
      name: 'Settings',
      component: lazyScreen(() => import('@/v3/modules/profile/screens/Settings')),
      options: customHeader(),
    },
    {
      name: 'StorageBrokenModal',
      component: lazyScreen(() => import('@/app/screens/StorageBrokenModal')),
      options: blockHeader,
    },
  ],
});
