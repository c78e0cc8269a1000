import { createScreenGroup } from '../createScreenGroup';
import { customHeader, noHeader } from '../headers';
import { lazyScreen } from '../lazyScreen';

declare module '@/app/shared/routes' {
  interface RouteParams {
    Pin: undefined;
    ModifyPin: undefined;
    TypeNewPin: undefined;
    TypeConfirmNewPin: undefined;
  }
}

/** Security of a signed-in user. */
export const OnboardingScreens = createScreenGroup({
  key: 'ONBOARDING_SCREENS_GROUP_KEY',
  screens: [
    {
      name: 'Pin',
      component: lazyScreen(() => import('@/v3/modules/auth/screens/pin/PinScreen')),
      options: noHeader,
    },
    {
      name: 'ModifyPin',
      component: lazyScreen(() => import('@/v3/modules/auth/screens/pin/ModifyPin')),
      options: customHeader(),
    },
    {
      name: 'TypeNewPin',
      component: lazyScreen(() => import('@/v3/modules/auth/screens/pin/TypeNewPin')),
      options: customHeader(),
    },
    {
      name: 'TypeConfirmNewPin',
      component: lazyScreen(() => import('@/v3/modules/auth/screens/pin/TypeConfirmNewPin')),
      options: customHeader(),
    },
  ],
});
