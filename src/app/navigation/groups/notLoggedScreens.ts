import { createScreenGroup } from '../createScreenGroup';
import { noHeader } from '../headers';
import { lazyScreen } from '../lazyScreen';

declare module '@/app/shared/routes' {
  interface RouteParams {
    Onboarding: undefined;
    Login: { emailConfirmed?: boolean; resetPassword?: boolean } | undefined;
  }
}

/** For whoever isn't signed in. */
export const NotLoggedScreens = createScreenGroup({
  key: 'NOT_LOGGED_SCREENS_GROUP_KEY',
  screens: [
    {
      name: 'Onboarding',
      component: lazyScreen(() => import('@/v3/modules/auth/screens/Onboarding')),
      options: noHeader,
    },
    {
      name: 'Login',
      component: lazyScreen(() => import('@/v3/modules/auth/screens/Login')),
      options: noHeader,
    },
  ],
});
