import type { TwoFactorMethod } from '@/store/slices/login';
import { createScreenGroup } from '../createScreenGroup';
import { customHeader, noHeader } from '../headers';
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
    TokenGenerator: { token?: string } | undefined;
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
      name: 'ConfirmEmail',
      component: lazyScreen(() => import('@/v3/modules/auth/screens/verification/ConfirmEmail')),
      options: noHeader,
    },
    {
      name: 'CheckDevice',
      component: lazyScreen(() => import('@/v3/modules/auth/screens/verification/CheckDevice')),
      options: noHeader,
    },
    {
      name: 'VerifyEmailCode',
      component: lazyScreen(() => import('@/v3/modules/auth/screens/verification/VerifyEmailCode')),
      options: noHeader,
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
      name: 'TokenGenerator',
      component: lazyScreen(() => import('@/app/screens/TokenGenerator')),
      options: customHeader(),
    },
    {
      name: 'ResetPassword',
      component: lazyScreen(() => import('@/v3/modules/auth/screens/password/ResetPassword')),
      options: noHeader,
    },
    {
      name: 'ResetPasswordSteps',
      component: lazyScreen(() => import('@/v3/modules/auth/screens/password/ResetPasswordSteps')),
      options: noHeader,
    },
  ],
});
