import { navigationService } from '@/app/shared/navigation';
import { createScreenGroup } from '@/app/shared/screens/createScreenGroup';
import { customHeader } from '@/app/shared/screens/headers';
import { lazyScreen } from '@/app/shared/screens/lazyScreen';
import type { GenericErrorType } from '@/money/usdAccount/usdAccountModel';
import type { PaymentCurrencyOption } from './paymentModel';

declare module '@/app/shared/routes' {
  interface RouteParams {
    BankAccountOnboarding: undefined;
    BankAccountCreate: undefined;
    GenericError: {
      type: GenericErrorType;
      /** In the customer's language. */
      messageError?: string;
      onPressRetrive?: () => Promise<void>;
      /** Opens the banking partner's own identity check. */
      onPressBridgeKyc?: () => Promise<void>;
      hideTextLinkButton?: boolean;
    };
    /** Links pass these flags as strings. */
    BankAccountDetails: { showLimits?: boolean | string; isGoBack?: boolean | string } | undefined;
    BalanceCurrencySelector: {
      data: readonly PaymentCurrencyOption[];
      onListenerPressCurrency: (choice: { currency: PaymentCurrencyOption }) => void;
    };
  }
}

/** Screens of the customer's US dollar account. */
export const BankAccountScreens = createScreenGroup({
  key: 'BANK_ACCOUNT_GROUP_SCREENS_KEY',
  screens: [
    {
      name: 'BankAccountOnboarding',
      component: lazyScreen(() => import('./screens/BankAccountOnboarding')),
      options: customHeader(),
    },
    {
      name: 'BankAccountCreate',
      component: lazyScreen(() => import('./screens/BankAccountCreate')),
      options: { ...customHeader(), gestureEnabled: false },
    },
    {
      name: 'GenericError',
      needs: ['type'],
      component: lazyScreen(() => import('./screens/GenericError')),
      options: {
        ...customHeader({ onPressIconBack: (navigation) => navigation.popToTop() }),
        gestureEnabled: false,
      },
      params: { type: 'error' },
    },
    {
      name: 'BankAccountDetails',
      component: lazyScreen(() => import('./screens/BankAccountDetails')),
      options: customHeader({ onPressIconBack: () => navigationService.goHome() }),
    },
    {
      name: 'BalanceCurrencySelector',
      needs: ['data', 'onListenerPressCurrency'],
      component: lazyScreen(() => import('./screens/BalanceCurrencySelector')),
      options: customHeader({ isModal: true, backIcon: 'CloseCross' }),
      params: { data: [], onListenerPressCurrency: () => undefined },
    },
  ],
});
