import { createScreenGroup } from '@/app/shared/screens/createScreenGroup';
import { customHeader, noHeader } from '@/app/shared/screens/headers';
import { lazyScreen } from '@/app/shared/screens/lazyScreen';

declare module '@/app/shared/routes' {
  interface RouteParams {
    Pay: undefined;
    PayPaymentId: undefined;
    /** `currency` is what the customer has chosen to pay with. */
    PayConfirm: { currency?: string } | undefined;
    PaySelectCurrency: undefined;
    PaySuccess: undefined;
    PayScanFailed: undefined;
    /** `reason`: what the back end has said of a payment that it didn't begin. */
    PayFailure: { reason?: string } | undefined;
    PayFromAmount: undefined;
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
      endsOn: ['PaySuccess'],
      component: lazyScreen(() => import('./screens/PayConfirm')),
      options: customHeader(),
    },
    {
      name: 'PaySelectCurrency',
      component: lazyScreen(() => import('./screens/PaySelectCurrency')),
      options: customHeader(),
    },
    {
      name: 'PaySuccess',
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
      component: lazyScreen(() => import('./screens/PayFailure')),
      options: customHeader({ isModal: true, backgroundColor: 'errorLight', backIcon: 'CloseCross' }),
    },
    {
      name: 'PayFromAmount',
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
