import { createScreenGroup } from '@/app/shared/screens/createScreenGroup';
import { customHeader, noHeader } from '@/app/shared/screens/headers';
import { lazyScreen } from '@/app/shared/screens/lazyScreen';

/** A merchant's payment request, as it is passed from screen to screen. */
export interface Bill {
  gateway: string;
  /** 0 until the customer enters the amount, if the merchant's code has none. */
  amount: number;
  currency: string;
  merchant: string;
  destinationPaymentId: string;
}

declare module '@/app/shared/routes' {
  interface RouteParams {
    Pay: undefined;
    PayPaymentId: undefined;
    /** `currency` is what the customer has chosen to pay with. */
    PayConfirm: { bill: Bill; currency?: string };
    /** `currency` is preselected in the list. */
    PaySelectCurrency: { bill: Bill; currency?: string };
    PaySuccess: { bill: Bill };
    /** `isUnanswered`: the back end didn't say whether the code is valid. */
    PayScanFailed: { isUnanswered: boolean } | undefined;
    /** `reason`: why the back end refused to start the payment. */
    PayFailure: { bill: Bill; reason?: string };
    PayFromAmount: { bill: Bill };
    PayInsufficientBalance: undefined;
  }
}

export const PaymentsScreens = createScreenGroup({
  key: 'PAYMENTS_SCREENS_GROUP_KEY',
  screens: [
    { name: 'Pay', component: lazyScreen(() => import('./screens/Pay')), options: noHeader },
    {
      name: 'PayPaymentId',
      component: lazyScreen(() => import('./screens/PayPaymentId')),
      options: customHeader(),
    },
    {
      name: 'PayConfirm',
      needs: ['bill'],
      resultScreens: ['PaySuccess'],
      component: lazyScreen(() => import('./screens/PayConfirm')),
      options: customHeader(),
    },
    {
      name: 'PaySelectCurrency',
      needs: ['bill'],
      component: lazyScreen(() => import('./screens/PaySelectCurrency')),
      options: customHeader(),
    },
    {
      name: 'PaySuccess',
      needs: ['bill'],
      component: lazyScreen(() => import('./screens/PaySuccess')),
      options: customHeader({ isModal: true, backgroundColor: 'success', backIcon: 'CloseCross' }),
    },
    {
      name: 'PayScanFailed',
      component: lazyScreen(() => import('./screens/PayScanFailed')),
      options: customHeader(),
    },
    {
      name: 'PayFailure',
      needs: ['bill'],
      component: lazyScreen(() => import('./screens/PayFailure')),
      options: customHeader({ isModal: true, backgroundColor: 'errorLight', backIcon: 'CloseCross' }),
    },
    {
      name: 'PayFromAmount',
      needs: ['bill'],
      component: lazyScreen(() => import('./screens/PayFromAmount')),
      options: customHeader(),
    },
    {
      name: 'PayInsufficientBalance',
      component: lazyScreen(() => import('./screens/PayInsufficientBalance')),
      options: customHeader(),
    },
  ],
});
