import { createScreenGroup } from '@/app/shared/screens/createScreenGroup';
import { blockHeader, customHeader, noHeader } from '@/app/shared/screens/headers';
import { lazyScreen } from '@/app/shared/screens/lazyScreen';

declare module '@/app/shared/routes' {
  interface RouteParams {
    HomeLoader: undefined;
    LoginPIN: undefined;
    LoginPINModal: { isModal: boolean } | undefined;
    ChangeUser: undefined;
    FreezeAccount: { jwt: string };
    /** `token` is a code to show in place of the device's own. */
    TokenGenerator: { token?: string; fromSettings?: boolean } | undefined;
    Error: undefined;
    ErrorLimitsModal: { detail: string };
    ErrorHandler: undefined;
    Version: undefined;
    /** An in-app path. */
    Deeplinks: { link: string } | undefined;
  }
}

const loginPin = lazyScreen(() => import('@/app/screens/loginPin/LoginPIN'));

/** Screens that open with or without a login. */
export const SharedScreens = createScreenGroup({
  key: 'SHARED_SCREENS_GROUP_KEY',
  screens: [
    {
      name: 'HomeLoader',
      component: lazyScreen(() => import('@/app/screens/HomeLoader')),
      options: noHeader,
    },
    { name: 'LoginPIN', component: loginPin, options: blockHeader },
    {
      name: 'LoginPINModal',
      component: loginPin,
      // A swipe must not close the lock, nor may private screens be seen behind it while it opens.
      options: {
        ...customHeader({ isModal: true, hideHeaderInModal: true, customAnimation: 'none' }),
        presentation: 'fullScreenModal',
        gestureEnabled: false,
      },
    },
    {
      name: 'ChangeUser',
      component: lazyScreen(() => import('@/app/screens/ChangeUser')),
      options: customHeader(),
    },
    {
      name: 'FreezeAccount',
      needs: ['jwt'],
      component: lazyScreen(() => import('@/app/screens/FreezeAccount')),
      options: blockHeader,
    },
    {
      name: 'TokenGenerator',
      component: lazyScreen(() => import('@/app/screens/TokenGenerator')),
      options: customHeader(),
    },
    {
      name: 'Error',
      component: lazyScreen(() => import('@/app/screens/ConnectionError')),
      options: blockHeader,
    },
    {
      name: 'ErrorLimitsModal',
      needs: ['detail'],
      component: lazyScreen(() => import('@/app/screens/ErrorLimitsModal')),
      options: { ...noHeader, presentation: 'transparentModal', animation: 'fade' },
    },
    {
      name: 'ErrorHandler',
      component: lazyScreen(() => import('@/app/screens/ErrorHandler')),
      options: noHeader,
    },
    {
      name: 'Version',
      component: lazyScreen(() => import('@/app/unused/Version')),
      options: noHeader,
    },
    {
      name: 'Deeplinks',
      component: lazyScreen(() => import('@/app/unused/Deeplinks')),
      options: noHeader,
    },
  ],
});
