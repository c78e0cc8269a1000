import { createScreenGroup } from '@/app/shared/screens/createScreenGroup';
import { customHeader, noHeader } from '@/app/shared/screens/headers';
import { lazyScreen } from '@/app/shared/screens/lazyScreen';
import type { TycSummary } from '@/store/slices/termsAndConditions';

declare module '@/app/shared/routes' {
  interface RouteParams {
    /** `source`: where the customer came from, for analytics. */
    ZqdLanding: { source?: string } | undefined;
    CountDownLanding: undefined;
    AutomaticConversion: { tyc: TycSummary };
  }
}

export const ZqdScreens = createScreenGroup({
  key: 'ZQD_GROUP_SCREENS_KEY',
  screens: [
    {
      name: 'ZqdLanding',
      component: lazyScreen(() => import('./screens/ZqdLanding')),
      options: customHeader({
        isModal: true,
        backIcon: 'CloseCross',
        backgroundColor: 'zqd',
        color: 'neutralLighter',
      }),
    },
  ],
});

export const CountDownLandingScreens = createScreenGroup({
  key: 'COUNT_DOWN_LANDING_SCREENS_GROUP_KEY',
  screens: [
    {
      name: 'CountDownLanding',
      component: lazyScreen(() => import('./screens/CountdownLanding')),
      options: customHeader({ isModal: true, backIcon: 'CloseCross', backgroundColor: 'primaryLightest' }),
    },
  ],
});

/** An offer that has to be answered, so it has no header and can't be swiped away. */
export const ConversionScreens = createScreenGroup({
  key: 'ONBOARDING_SCREENS_GROUP_KEY',
  screens: [
    {
      name: 'AutomaticConversion',
      needs: ['tyc'],
      component: lazyScreen(() => import('./screens/AutomaticConversion')),
      options: {
        ...noHeader,
        presentation: 'modal',
        animation: 'slide_from_bottom',
        gestureEnabled: false,
      },
    },
  ],
});
