import { createScreenGroup } from '@/app/shared/screens/createScreenGroup';
import { customHeader } from '@/app/shared/screens/headers';
import { lazyScreen } from '@/app/shared/screens/lazyScreen';

declare module '@/app/shared/routes' {
  interface RouteParams {
    OrvaneMenu: undefined;
  }
}

/** The Web3 wallet, which has a navigator of its own. The wallet tab shows the same screen. */
export const OrvaneScreens = createScreenGroup({
  key: 'COMMON_SCREENS_GROUP_KEY',
  screens: [
    {
      name: 'OrvaneMenu',
      // The screen holds the wallet's own stack and what is being typed there, so it isn't replaced.
      keepsState: true,
      component: lazyScreen(() => import('./OrvaneNavigation')),
      options: customHeader(),
    },
  ],
});
