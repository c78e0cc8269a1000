import type { Publication as PublicationRecord } from '@zelto/social';
import { createScreenGroup } from '@/app/shared/screens/createScreenGroup';
import { customHeader } from '@/app/shared/screens/headers';
import { lazyScreen } from '@/app/shared/screens/lazyScreen';

declare module '@/app/shared/routes' {
  interface RouteParams {
    Feed: undefined;
    LensOnboarding: undefined;
    LensProfile: { handle: string };
    Publication: { post: PublicationRecord };
  }
}

export const LensScreens = createScreenGroup({
  key: 'LENS_SCREENS_GROUP_KEY',
  screens: [
    { name: 'Feed', component: lazyScreen(() => import('./screens/Feed')), options: customHeader() },
    {
      name: 'LensOnboarding',
      component: lazyScreen(() => import('./screens/LensOnboarding')),
      options: customHeader(),
    },
    {
      name: 'LensProfile',
      needs: ['handle'],
      component: lazyScreen(() => import('./screens/LensProfile')),
      options: customHeader(),
    },
    {
      name: 'Publication',
      needs: ['post'],
      component: lazyScreen(() => import('./screens/Publication')),
      options: customHeader(),
    },
  ],
});
