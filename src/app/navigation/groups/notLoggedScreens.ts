import type { TwoFactorMethod } from '@/store/slices/login';
import { createScreenGroup } from '../createScreenGroup';
import { blockHeader, customHeader, noHeader } from '../headers';
import { lazyScreen } from '../lazyScreen';

declare module '@/app/shared/routes' {
  interface RouteParams {
    Onboarding: undefined;
    Login: { emailConfirmed?: boolean; resetPassword?: boolean } | undefined;
    RegisterEmail: { referralCode?: string } | undefined;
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
  }
}

/** For whoever isn't signed in, and for what must work with and without a login. */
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
    {
      name: 'RegisterEmail',
      component: lazyScreen(() => import('@/v3/modules/auth/screens/signUp/RegisterEmail')),
      options: customHeader(),
    },
    {
      name: 'Register',
      component: lazyScreen(() => import('@/v3/modules/auth/screens/signUp/Register')),
      options: noHeader,
    },
    {
      name: 'OpenEmail',
      component: lazyScreen(() => import('@/v3/modules/auth/screens/signUp/OpenEmail')),
      options: blockHeader,
    },
    {
      name: 'ConfirmEmail',
      component: lazyScreen(() => import('@/v3/modules/auth/screens/verification/ConfirmEmail')),
      options: noHeader,
    },
    {
      name: 'VerifyDevice',
      component: lazyScreen(() => import('@/v3/modules/auth/screens/verification/VerifyDevice')),
      options: blockHeader,
    },
    {
      name: 'CheckDevice',
      component: lazyScreen(() => import('@/v3/modules/auth/screens/verification/CheckDevice')),
      options: noHeader,
    },
    {
      name: 'VerifyEmailCode',
      component: lazyScreen(() => import('@/v3/modules/auth/screens/verification/VerifyEmailCode')),
      options: blockHeader,
    },
    {
      name: 'VerifyEmailCodeScreen',
      component: lazyScreen(() => import('@/v3/modules/auth/screens/verification/VerifyEmailCodeScreen')),
      options: noHeader,
    },
    {
      name: 'TwoFactorMethods',
      component: lazyScreen(() => import('@/v3/modules/auth/screens/secondFactor/TwoFactorMethods')),
      options: customHeader(),
    },
    {
      name: 'TwoFactorScreen',
      component: lazyScreen(() => import('@/v3/modules/auth/screens/secondFactor/TwoFactorScreen')),
      options: customHeader(),
    },
    {
      name: 'ImportZeltoGenerator',
      component: lazyScreen(() => import('@/v3/modules/auth/screens/methods/ImportZeltoGenerator')),
      options: customHeader(),
    },
    {
      name: 'ResetPassword',
      component: lazyScreen(() => import('@/v3/modules/auth/screens/password/ResetPassword')),
      options: noHeader,
    },
    {
      name: 'ResetPasswordCheckEmail',
      component: lazyScreen(() => import('@/v3/modules/auth/screens/password/ResetPasswordCheckEmail')),
      options: noHeader,
    },
    {
      name: 'ResetPasswordSteps',
      component: lazyScreen(() => import('@/v3/modules/auth/screens/password/ResetPasswordSteps')),
      options: noHeader,
    },
    {
      name: 'Reset2faFeedBack',
      component: lazyScreen(() => import('@/v3/modules/auth/screens/reset2fa/Reset2faFeedBack')),
      options: customHeader(),
    },
    {
      name: 'Reset2FA',
      component: lazyScreen(() => import('@/v3/modules/auth/screens/reset2fa/Reset2FA')),
      options: noHeader,
    },
    {
      name: 'Reset2faIntro',
      component: lazyScreen(() => import('@/v3/modules/auth/screens/reset2fa/Reset2faIntro')),
      options: noHeader,
    },
    {
      name: 'Reset2faLifeProof',
      component: lazyScreen(() => import('@/v3/modules/auth/screens/reset2fa/Reset2faLifeProof')),
      options: noHeader,
    },
    {
      name: 'Reset2faVideoPreview',
      component: lazyScreen(() => import('@/v3/modules/auth/screens/reset2fa/Reset2faVideoPreview')),
      options: noHeader,
    },
    {
      name: 'Reset2faEnd',
      component: lazyScreen(() => import('@/v3/modules/auth/screens/reset2fa/Reset2faEnd')),
      options: blockHeader,
    },
  ],
});
