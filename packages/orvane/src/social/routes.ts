import type { Publication } from '@zelto/social';
import { walletHeader } from '../navigation/header';
import { lazyScreen, type WalletRoute } from '../navigation/routes';
import { SCREENS } from '../navigation/screens';

declare module '../navigation/routes' {
  interface WalletRouteParams {
    Feed: undefined;
    LensOnboarding: undefined;
    /** `handle` may begin with "@". */
    LensProfile: { handle: string };
    Publication: { post: Publication };
  }
}

/** The screens of the feed, which comes from an open social network. */
export const socialRoutes: WalletRoute[] = [
  {
    name: SCREENS.LENS_FEED,
    component: lazyScreen(() => import('./Feed')),
    options: walletHeader({ titleKey: 'zelto_social_title', back: 'home' }),
  },
  {
    name: SCREENS.LENS_ONBOARDING,
    component: lazyScreen(() => import('./LensOnboarding')),
    options: walletHeader(),
  },
  {
    name: SCREENS.LENS_PROFILE,
    component: lazyScreen(() => import('./LensProfile')),
    options: walletHeader(),
  },
  {
    name: SCREENS.LENS_PUBLICATION,
    component: lazyScreen(() => import('./Publication')),
    options: walletHeader({ titleKey: 'zelto_social_title' }),
  },
];
