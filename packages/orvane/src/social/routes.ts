import type { Publication } from '@zelto/social';
import { walletHeader } from '../navigation/header';
import { lazyScreen, type WalletRoute } from '../navigation/routes';
import { SCREENS } from '../navigation/screens';

declare module '../navigation/routes' {
  interface WalletRouteParams {
    Feed: undefined;
    LensOnboarding: undefined;
    /** With or without its "@". */
    LensProfile: { handle: string };
    Publication: { post: Publication };
  }
}

const options = walletHeader({ titleKey: 'zelto_social_title' });

/** The feed of the open social network. */
export const socialRoutes: WalletRoute[] = [
  {
    name: SCREENS.LENS_FEED,
    component: lazyScreen(() => import('./Feed')),
    // Back leads home, past the introduction that may lie below.
    options: walletHeader({ titleKey: 'zelto_social_title', back: 'home' }),
  },
  { name: SCREENS.LENS_ONBOARDING, component: lazyScreen(() => import('./LensOnboarding')), options },
  { name: SCREENS.LENS_PROFILE, component: lazyScreen(() => import('./LensProfile')), options },
  { name: SCREENS.LENS_PUBLICATION, component: lazyScreen(() => import('./Publication')), options },
];
