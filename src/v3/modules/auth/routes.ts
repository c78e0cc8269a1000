import { navigationService } from '@/app/shared/navigation';
import { createScreenGroup } from '@/app/shared/screens/createScreenGroup';
import { blockHeader, customHeader, noHeader } from '@/app/shared/screens/headers';
import { lazyScreen } from '@/app/shared/screens/lazyScreen';
import type { TwoFactorMethod } from '@/store/slices/login';
import type { OtpActionType } from './services/secondFactor/methodTypes';

type OtpGuardParams = {
  actionType?: OtpActionType;
  /**
   * Sends the request that needs the code. Resolves with false if the code was refused, so that the screen
   * shows an error, and with true in every other case.
   */
  handleAction: (code: string) => Promise<boolean | undefined>;
};

type SecondFactorDetailParams = { method: TwoFactorMethod; canDelete: boolean };

declare module '@/app/shared/routes' {
  interface RouteParams {
    Onboarding: undefined;
    Login: { emailConfirmed?: boolean; resetPassword?: boolean } | undefined;
    RegisterEmail: undefined;
    Register: { referralCode?: string } | undefined;
    OpenEmail: undefined;
    ConfirmEmail: { key?: string } | undefined;
    VerifyDevice: undefined;
    CheckDevice: { uuid?: string } | undefined;
    VerifyEmailCode: undefined;
    VerifyEmailCodeScreen: { email: string };
    TwoFactorMethods: undefined;
    TwoFactorScreen: undefined;
    ImportZeltoGenerator: { method: TwoFactorMethod };
    ResetPassword: undefined;
    ResetPasswordCheckEmail: undefined;
    ResetPasswordSteps: { uuid?: string } | undefined;
    Reset2faFeedBack: undefined;
    Reset2FA: undefined;
    Reset2faIntro: { uuid?: string } | undefined;
    Reset2faLifeProof: undefined;
    Reset2faVideoPreview: undefined;
    Reset2faEnd: undefined;
    Pin: undefined;
    UnlockSettings: undefined;
    ModifyPin: undefined;
    TypeNewPin: undefined;
    TypeConfirmNewPin: undefined;
    Biometric: { biometryType?: string } | undefined;
    TOTPHelp: undefined;
    ChangePasswordSteps: undefined;
    OtpActionValidatonList: OtpGuardParams;
    OtpActionValidatonDetail: OtpGuardParams & { selectedMethod?: TwoFactorMethod };
    ListMethods2fa: undefined;
    Detail2faSms: SecondFactorDetailParams;
    Detail2faGenerator: SecondFactorDetailParams;
    Detail2faZeltoGenerator: SecondFactorDetailParams;
    Detail2faPush: SecondFactorDetailParams;
    Create2faSmsIntro: undefined;
    Create2faSmsInputNumber: undefined;
    Create2faGeneratorIntro: undefined;
    Create2faGeneratorQr: { method: TwoFactorMethod };
    Create2faZeltoGeneratorIntro: undefined;
    Create2faZeltoGeneratorBackup: { method: TwoFactorMethod };
    Create2faPushIntro: undefined;
    Create2faConfirmCode: { method: TwoFactorMethod };
    Create2faSuccess: { method: TwoFactorMethod };
    /**
     * `method` is only the kind of second factor. The whole record isn't passed, because it may contain the
     * secret.
     */
    Create2faError: { error?: unknown; method?: string } | undefined;
  }
}

/** Screens for customers who aren't logged in, and screens that must work with and without a login. */
export const NotLoggedScreens = createScreenGroup({
  key: 'NOT_LOGGED_SCREENS_GROUP_KEY',
  screens: [
    {
      name: 'Onboarding',
      component: lazyScreen(() => import('./screens/Onboarding')),
      options: noHeader,
    },
    {
      name: 'Login',
      component: lazyScreen(() => import('./screens/Login')),
      options: noHeader,
    },
    {
      name: 'RegisterEmail',
      component: lazyScreen(() => import('./screens/signUp/RegisterEmail')),
      options: customHeader(),
    },
    {
      name: 'Register',
      component: lazyScreen(() => import('./screens/signUp/Register')),
      options: noHeader,
    },
    {
      name: 'OpenEmail',
      component: lazyScreen(() => import('./screens/signUp/OpenEmail')),
      options: blockHeader,
    },
    {
      name: 'ConfirmEmail',
      component: lazyScreen(() => import('./screens/verification/ConfirmEmail')),
      options: noHeader,
    },
    {
      name: 'VerifyDevice',
      component: lazyScreen(() => import('./screens/verification/VerifyDevice')),
      options: blockHeader,
    },
    {
      name: 'CheckDevice',
      component: lazyScreen(() => import('./screens/verification/CheckDevice')),
      options: noHeader,
    },
    {
      name: 'VerifyEmailCode',
      component: lazyScreen(() => import('./screens/verification/VerifyEmailCode')),
      options: blockHeader,
    },
    {
      name: 'VerifyEmailCodeScreen',
      needs: ['email'],
      component: lazyScreen(() => import('./screens/verification/VerifyEmailCodeScreen')),
      options: noHeader,
    },
    {
      name: 'TwoFactorMethods',
      component: lazyScreen(() => import('./screens/secondFactor/TwoFactorMethods')),
      options: customHeader(),
    },
    {
      name: 'TwoFactorScreen',
      component: lazyScreen(() => import('./screens/secondFactor/TwoFactorScreen')),
      options: customHeader(),
    },
    {
      name: 'ImportZeltoGenerator',
      needs: ['method'],
      component: lazyScreen(() => import('./screens/methods/ImportZeltoGenerator')),
      options: customHeader(),
    },
    {
      name: 'ResetPassword',
      component: lazyScreen(() => import('./screens/password/ResetPassword')),
      options: noHeader,
    },
    {
      name: 'ResetPasswordCheckEmail',
      component: lazyScreen(() => import('./screens/password/ResetPasswordCheckEmail')),
      options: noHeader,
    },
    {
      name: 'ResetPasswordSteps',
      component: lazyScreen(() => import('./screens/password/ResetPasswordSteps')),
      options: noHeader,
    },
    {
      name: 'Reset2faFeedBack',
      component: lazyScreen(() => import('./screens/reset2fa/Reset2faFeedBack')),
      options: customHeader(),
    },
    {
      name: 'Reset2FA',
      component: lazyScreen(() => import('./screens/reset2fa/Reset2FA')),
      options: noHeader,
    },
    {
      name: 'Reset2faIntro',
      component: lazyScreen(() => import('./screens/reset2fa/Reset2faIntro')),
      options: noHeader,
    },
    {
      name: 'Reset2faLifeProof',
      component: lazyScreen(() => import('./screens/reset2fa/Reset2faLifeProof')),
      options: noHeader,
    },
    {
      name: 'Reset2faVideoPreview',
      component: lazyScreen(() => import('./screens/reset2fa/Reset2faVideoPreview')),
      options: noHeader,
    },
    {
      name: 'Reset2faEnd',
      component: lazyScreen(() => import('./screens/reset2fa/Reset2faEnd')),
      options: blockHeader,
    },
  ],
});

const secondFactorIntro = lazyScreen(() => import('./screens/addMethod/Create2faIntro'));
const secondFactorDetail = lazyScreen(() => import('./screens/methods/Detail2fa'));

/**
 * While a second factor is being set up, the back button leads to the list of second factors, not to a step
 * that is already done.
 */
const backToMethodsHeader = {
  ...customHeader({ onPressIconBack: () => navigationService.navigate('ListMethods2fa') }),
  gestureEnabled: false,
};

/** Security screens of a logged-in customer. */
export const OnboardingScreens = createScreenGroup({
  key: 'ONBOARDING_SCREENS_GROUP_KEY',
  screens: [
    {
      name: 'Pin',
      component: lazyScreen(() => import('./screens/pin/PinScreen')),
      options: noHeader,
    },
    {
      name: 'UnlockSettings',
      component: lazyScreen(() => import('./screens/pin/UnlockSettings')),
      options: customHeader(),
    },
    {
      name: 'ModifyPin',
      component: lazyScreen(() => import('./screens/pin/ModifyPin')),
      options: customHeader(),
    },
    {
      name: 'TypeNewPin',
      component: lazyScreen(() => import('./screens/pin/TypeNewPin')),
      options: customHeader(),
    },
    {
      name: 'TypeConfirmNewPin',
      component: lazyScreen(() => import('./screens/pin/TypeConfirmNewPin')),
      options: customHeader(),
    },
    {
      name: 'Biometric',
      component: lazyScreen(() => import('./screens/pin/Biometric')),
      options: noHeader,
    },
    {
      name: 'TOTPHelp',
      component: lazyScreen(() => import('./screens/TOTPHelp')),
      options: customHeader(),
    },
    {
      name: 'ChangePasswordSteps',
      component: lazyScreen(() => import('./screens/password/ChangePasswordSteps')),
      options: noHeader,
    },
    {
      name: 'OtpActionValidatonList',
      needs: ['handleAction'],
      component: lazyScreen(() => import('./screens/otpGuard/OtpActionValidatonList')),
      options: customHeader(),
    },
    {
      name: 'OtpActionValidatonDetail',
      needs: ['handleAction'],
      component: lazyScreen(() => import('./screens/otpGuard/OtpActionValidatonDetail')),
      options: customHeader(),
    },
    {
      name: 'ListMethods2fa',
      component: lazyScreen(() => import('./screens/methods/ListMethods2fa')),
      options: customHeader(),
    },
    { name: 'Detail2faSms', needs: ['method'], component: secondFactorDetail, options: customHeader() },
    { name: 'Detail2faGenerator', needs: ['method'], component: secondFactorDetail, options: customHeader() },
    {
      name: 'Detail2faZeltoGenerator',
      needs: ['method'],
      component: secondFactorDetail,
      options: customHeader(),
    },
    { name: 'Detail2faPush', needs: ['method'], component: secondFactorDetail, options: customHeader() },
    { name: 'Create2faSmsIntro', component: secondFactorIntro, options: customHeader() },
    { name: 'Create2faGeneratorIntro', component: secondFactorIntro, options: customHeader() },
    { name: 'Create2faZeltoGeneratorIntro', component: secondFactorIntro, options: customHeader() },
    { name: 'Create2faPushIntro', component: secondFactorIntro, options: customHeader() },
    {
      name: 'Create2faSmsInputNumber',
      component: lazyScreen(() => import('./screens/addMethod/Create2faSmsInputNumber')),
      options: customHeader(),
    },
    {
      name: 'Create2faGeneratorQr',
      needs: ['method'],
      component: lazyScreen(() => import('./screens/addMethod/Create2faGeneratorQr')),
      options: backToMethodsHeader,
    },
    {
      name: 'Create2faZeltoGeneratorBackup',
      needs: ['method'],
      component: lazyScreen(() => import('./screens/addMethod/Create2faZeltoGeneratorBackup')),
      options: backToMethodsHeader,
    },
    {
      name: 'Create2faConfirmCode',
      needs: ['method'],
      component: lazyScreen(() => import('./screens/addMethod/Create2faConfirmCode')),
      options: backToMethodsHeader,
    },
    {
      name: 'Create2faSuccess',
      needs: ['method'],
      component: lazyScreen(() => import('./screens/addMethod/Create2faSuccess')),
      options: blockHeader,
    },
    {
      name: 'Create2faError',
      component: lazyScreen(() => import('./screens/addMethod/Create2faError')),
      options: blockHeader,
    },
  ],
});
