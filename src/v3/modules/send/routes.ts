import { createScreenGroup } from '@/app/shared/screens/createScreenGroup';
import { customHeader } from '@/app/shared/screens/headers';
import { lazyScreen } from '@/app/shared/screens/lazyScreen';

/** Where coins go: an address, invoice or Lightning address, and the network's code. */
interface SendDestination {
  currency: string;
  network: string;
  address: string;
  memo?: string;
}

declare module '@/app/shared/routes' {
  interface RouteParams {
    SendCrypto: { currency?: string } | undefined;
    /** `amount` in plain digits. A link opens it too. */
    SendCryptoConfirm: SendDestination & { amount: string; ln_invoice_desc?: string };
    SendCryptoAddress: { currency: string };
    SendCryptoAmount: SendDestination;
    SendCryptoSelectCrypto: undefined;
    SendCryptoErrorInvoice: SendDestination;
    SendCryptoResult: { id: string | number };
    SendAmountLN: SendDestination;
  }
}

export const SendScreens = createScreenGroup({
  key: 'SEND_SCREENS_GROUP_KEY',
  screens: [
    {
      name: 'SendCrypto',
      component: lazyScreen(() => import('./screens/SendCrypto')),
      options: customHeader({ isTransparent: true }),
    },
    {
      name: 'SendCryptoConfirm',
      component: lazyScreen(() => import('./screens/SendCryptoConfirm')),
      options: customHeader(),
      params: { currency: '', amount: '', network: '', address: '' },
    },
    {
      name: 'SendCryptoAddress',
      component: lazyScreen(() => import('./screens/SendCryptoAddress')),
      options: customHeader(),
    },
    {
      name: 'SendCryptoAmount',
      component: lazyScreen(() => import('./screens/SendCryptoAmount')),
      options: customHeader(),
    },
    {
      name: 'SendCryptoSelectCrypto',
      component: lazyScreen(() => import('./screens/SendCryptoSelectCrypto')),
      options: customHeader(),
    },
    {
      name: 'SendCryptoErrorInvoice',
      component: lazyScreen(() => import('./screens/SendCryptoErrorInvoice')),
      options: customHeader(),
    },
    {
      name: 'SendCryptoResult',
      component: lazyScreen(() => import('./screens/SendCryptoResult')),
      options: customHeader({ isModal: true, backIcon: 'CloseCross', hideHeaderInModal: true }),
    },
    {
      name: 'SendAmountLN',
      component: lazyScreen(() => import('./screens/SendAmountLN')),
      options: customHeader(),
    },
  ],
});
