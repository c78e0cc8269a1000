import { createScreenGroup } from '../createScreenGroup';
import { noHeader } from '../headers';
import { lazyScreen } from '../lazyScreen';

declare module '@/app/shared/routes' {
  interface RouteParams {
    BottomTabNavigator: undefined;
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
      name: 'StorageBrokenModal',
      component: lazyScreen(() => import('@/app/screens/StorageBrokenModal')),
      options: { ...noHeader, gestureEnabled: false },
    },
  ],
});
