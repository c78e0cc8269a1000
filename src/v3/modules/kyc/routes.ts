import { createScreenGroup } from '@/app/shared/screens/createScreenGroup';
import { customHeader, noHeader } from '@/app/shared/screens/headers';
import { lazyScreen } from '@/app/shared/screens/lazyScreen';

declare module '@/app/shared/routes' {
  interface RouteParams {
    AccountValidation: { origin?: string } | undefined;
    PersonalData: undefined;
    EndWizard: undefined;
    ShortValidationInfo: undefined;
    SettingsPersonalData: undefined;
    QuessaUpgrade: { referral?: string } | undefined;
    QuessaOnboarding: undefined;
  }
}

const identityCheck = lazyScreen(() => import('./screens/wizard/AccountValidation'));

export const ValidationScreens = createScreenGroup({
  key: 'ONBOARDING_SCREENS_GROUP_KEY',
  screens: [
    { name: 'AccountValidation', component: identityCheck, options: noHeader },
    // Each of these routes is named after a single step, but opens the whole identity check, which continues
    // where the customer left off.
    { name: 'PersonalData', component: identityCheck, options: noHeader },
    { name: 'EndWizard', component: identityCheck, options: noHeader },
    {
      name: 'ShortValidationInfo',
      component: lazyScreen(() => import('./screens/settings/ShortValidationInfo')),
      options: noHeader,
    },
    {
      name: 'SettingsPersonalData',
      component: lazyScreen(() => import('./screens/settings/SettingsPersonalData')),
      options: customHeader(),
    },
  ],
});

export const QuessaUpgradeScreens = createScreenGroup({
  key: 'QUESSA_UPGRADE_SCREENS_GROUP_KEY',
  screens: [
    {
      name: 'QuessaUpgrade',
      component: lazyScreen(() => import('./screens/premium/QuessaUpgradeRoot')),
      options: customHeader(),
    },
  ],
});

export const QuessaScreens = createScreenGroup({
  key: 'QUESSA_GROUP_SCREENS_KEY',
  screens: [
    {
      name: 'QuessaOnboarding',
      component: lazyScreen(() => import('./screens/premium/QuessaOnboardingScreen')),
      options: customHeader({ isModal: true, backIcon: 'CloseCross', color: 'neutralDark' }),
    },
  ],
});
