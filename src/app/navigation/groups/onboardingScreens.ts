import { navigationService } from '@/app/shared/navigation';
import type { TwoFactorMethod } from '@/store/slices/login';
import type { OtpActionType } from '@/v3/modules/auth/services/secondFactor/methodTypes';
import { createScreenGroup } from '../createScreenGroup';
import { blockHeader, customHeader, noHeader } from '../headers';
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
    /** `method` is the kind alone: a device may carry its secret. */
    Create2faError: { error?: unknown; method?: string } | undefined;
  }
}

const secondFactorIntro = lazyScreen(() => import('@/v3/modules/auth/screens/addMethod/Create2faIntro'));
const secondFactorDetail = lazyScreen(() => import('@/v3/modules/auth/screens/methods/Detail2fa'));

/** Whoever leaves a second factor half-made is back at the list, not at a step already taken. */
const backToMethods = {
  ...customHeader({ onPressIconBack: () => navigationService.navigate('ListMethods2fa') }),
  gestureEnabled: false,
};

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
    {
      name: 'Biometric',
      component: lazyScreen(() => import('@/v3/modules/auth/screens/pin/Biometric')),
      options: noHeader,
    },
    {
      name: 'TOTPHelp',
      component: lazyScreen(() => import('@/v3/modules/auth/screens/TOTPHelp')),
      options: customHeader(),
    },
    {
      name: 'ChangePasswordSteps',
      component: lazyScreen(() => import('@/v3/modules/auth/screens/password/ChangePasswordSteps')),
      options: noHeader,
    },
    {
      name: 'OtpActionValidatonList',
      component: lazyScreen(() => import('@/v3/modules/auth/screens/otpGuard/OtpActionValidatonList')),
      options: customHeader(),
    },
    {
      name: 'OtpActionValidatonDetail',
      component: lazyScreen(() => import('@/v3/modules/auth/screens/otpGuard/OtpActionValidatonDetail')),
      options: customHeader(),
    },
    {
      name: 'ListMethods2fa',
      component: lazyScreen(() => import('@/v3/modules/auth/screens/methods/ListMethods2fa')),
      options: customHeader(),
    },
    { name: 'Detail2faSms', component: secondFactorDetail, options: customHeader() },
    { name: 'Detail2faGenerator', component: secondFactorDetail, options: customHeader() },
    { name: 'Detail2faZeltoGenerator', component: secondFactorDetail, options: customHeader() },
    { name: 'Detail2faPush', component: secondFactorDetail, options: customHeader() },
    { name: 'Create2faSmsIntro', component: secondFactorIntro, options: customHeader() },
    { name: 'Create2faGeneratorIntro', component: secondFactorIntro, options: customHeader() },
    { name: 'Create2faZeltoGeneratorIntro', component: secondFactorIntro, options: customHeader() },
    { name: 'Create2faPushIntro', component: secondFactorIntro, options: customHeader() },
    {
      name: 'Create2faSmsInputNumber',
      component: lazyScreen(() => import('@/v3/modules/auth/screens/addMethod/Create2faSmsInputNumber')),
      options: customHeader(),
    },
    {
      name: 'Create2faGeneratorQr',
      component: lazyScreen(() => import('@/v3/modules/auth/screens/addMethod/Create2faGeneratorQr')),
      options: backToMethods,
    },
    {
      name: 'Create2faZeltoGeneratorBackup',
      component: lazyScreen(
        () => import('@/v3/modules/auth/screens/addMethod/Create2faZeltoGeneratorBackup'),
      ),
      options: backToMethods,
    },
    {
      name: 'Create2faConfirmCode',
      component: lazyScreen(() => import('@/v3/modules/auth/screens/addMethod/Create2faConfirmCode')),
      options: backToMethods,
    },
    {
      name: 'Create2faSuccess',
      component: lazyScreen(() => import('@/v3/modules/auth/screens/addMethod/Create2faSuccess')),
      options: blockHeader,
    },
    {
      name: 'Create2faError',
      component: lazyScreen(() => import('@/v3/modules/auth/screens/addMethod/Create2faError')),
      options: blockHeader,
    },
  ],
});
