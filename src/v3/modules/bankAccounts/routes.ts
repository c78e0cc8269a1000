import { createScreenGroup } from '@/app/shared/screens/createScreenGroup';
import { customHeader } from '@/app/shared/screens/headers';
import { lazyScreen } from '@/app/shared/screens/lazyScreen';

declare module '@/app/shared/routes' {
  interface RouteParams {
    AccountsList: undefined;
    BankAccounts: undefined;
    BankAccountForm: undefined;
  }
}

/** Screens of the accounts to which the customer can withdraw. */
export const BankAccountsScreens = createScreenGroup({
  key: 'COMMON_SCREENS_GROUP_KEY',
  screens: [
    {
      name: 'AccountsList',
      component: lazyScreen(() => import('./screens/AccountsList')),
      options: customHeader(),
    },
    {
      name: 'BankAccounts',
      component: lazyScreen(() => import('./screens/BankAccounts')),
      options: customHeader(),
    },
    {
      name: 'BankAccountForm',
      component: lazyScreen(() => import('./screens/BankAccountForm')),
      options: customHeader(),
    },
  ],
});
