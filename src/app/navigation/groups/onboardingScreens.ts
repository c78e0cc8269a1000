import type { TwoFactorMethod } from '@/store/slices/login';
import type { OtpActionType } from '@/v3/modules/auth/services/secondFactor/methodTypes';
import { createScreenGroup } from '../createScreenGroup';
import { customHeader, noHeader } from '../headers';
import { lazyScreen } from '../lazyScreen';

type OtpGuard = {
  actionType?: OtpActionType;
  /** Performs the guarded request with the code. True: the guard has nothing to say. False: the code was refused. */
  handleAction: (code: string) => Promise<boolean | undefined>;
};
type SecondFactorDetail = { method: TwoFactorMethod; canDelete: boolean };

declare module '@/app/shared/routes' {
  interface RouteParams {
    Pin: undefined;
    ModifyPin: undefined;
    TypeNewPin: undefined;
    TypeConfirmNewPin: undefined;
    Biometric: { biometryType?: string } | undefined;
    TOTPHelp: undefined;
    ChangePasswordSteps: undefined;
    OtpActionValidatonList: OtpGuard;
    OtpActionValidatonDetail: OtpGuard & { selectedMethod?: TwoFactorMethod };
    ListMethods2fa: undefined;
    Detail2faSms: SecondFactorDetail;
    Detail2faGenerator: SecondFactorDetail;
    Detail2faZeltoGenerator: SecondFactorDetail;
    Detail2faPush: SecondFactorDetail;
    Create2faSmsIntro: undefined;
    Create2faSmsInputNumber: undefined;
    Create2faGeneratorIntro: undefined;
    Create2faGeneratorQr: { method: TwoFactorMethod };
    Create2faZeltoGeneratorIntro: undefined;
    Create2faZeltoGeneratorBackup: { method: TwoFactorMethod };
    Create2faPushIntro: undefined;
    Create2faConfirmCode: { method: TwoFactorMethod };
    Create2faSuccess: { method: TwoFactorMethod };
    Create2faError: { error?: unknown; method?: unknown } | undefined;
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
