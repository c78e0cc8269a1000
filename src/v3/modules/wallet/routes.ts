import { createScreenGroup } from '@/app/shared/screens/createScreenGroup';
import { customHeader } from '@/app/shared/screens/headers';
import { lazyScreen } from '@/app/shared/screens/lazyScreen';

declare module '@/app/shared/routes' {
  interface RouteParams {
    OrvaneMenu: undefined;
  }
}

/** The Web3 wallet, which has a navigation of its own. The bar's tab shows the same screen. */
export const OrvaneScreens = createScreenGroup({
  key: 'COMMON_SCREENS_GROUP_KEY',
  screens: [
    {
      name: 'OrvaneMenu',
      // It holds a stack of its own, with what is being typed there.
      goesOn: true,
      component: lazyScreen(() => import('./OrvaneNavigation')),
      options: customHeader(),
    },
  ],
});
