import type { ComponentProps } from 'react';
import type { LoadOutcome } from '@/api/load';
import { createScreenGroup } from '@/app/shared/screens/createScreenGroup';
import { customHeader, noHeader } from '@/app/shared/screens/headers';
import { lazyScreen } from '@/app/shared/screens/lazyScreen';
import type { TransactionDetail } from '@/components/unused/TransactionDetail';
import type { Transaction } from '@/store/slices/transactions';

/** `address` can also be an invoice or a Lightning address; `network` is the network's code. */
interface SendDestination {
  currency: string;
  network: string;
  address: string;
  memo?: string;
  /** Whether a link has named the receiver. Anybody can write such a link. */
  isFromLink?: boolean;
}

declare module '@/app/shared/routes' {
  interface RouteParams {
    SendCrypto: { currency?: string } | undefined;
    /** `amount` in plain digits. Links can open this screen, too. */
    SendCryptoConfirm: SendDestination & {
      amount: string;
      ln_invoice_desc?: string;
    };
    SendCryptoAddress: { currency: string };
    SendCryptoAmount: SendDestination;
    SendCryptoSelectCrypto: undefined;
    SendCryptoErrorInvoice: SendDestination;
    SendCryptoResult: { id: string | number };
    SendAmountLN: SendDestination;
    /** `currency` is ignored: this screen always sends the account's own money. */
    SendSuperInput: { currency?: string } | undefined;
    TransactionConfirm: Omit<
      ComponentProps<typeof TransactionDetail>,
      'amount' | 'commissionPercentage' | 'actionTrue' | 'actionFalse'
    > &
      Omit<RouteParams['TransactionCompletedModal'], 'amount' | 'status' | 'data'> & {
        amount: string | number;
        errorMsg: string;
        /** Sends the payment and resolves to its outcome. `isShown`: the customer knows why it failed. */
        actionTrue: () => Promise<{
          type: string;
          payload: { data?: Transaction; error?: string };
          status?: LoadOutcome['status'];
          isShown?: boolean;
        }>;
        /** Called after a success, instead of opening the screen for a completed payment. */
        actionTrueThen?: (id: string | number | undefined) => void;
      };
  }
}

/** Defaults for parameters that the back end leaves out. If one in `needs` is missing, the home screen opens. */
const defaultParams = { currency: '', network: '', address: '' };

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
      resultScreens: ['SendCryptoResult'],
      needs: ['currency', 'address'],
      component: lazyScreen(() => import('./screens/SendCryptoConfirm')),
      options: customHeader(),
      params: { ...defaultParams, amount: '' },
    },
    {
      name: 'SendCryptoAddress',
      needs: ['currency'],
      component: lazyScreen(() => import('./screens/SendCryptoAddress')),
      options: customHeader(),
      params: { currency: '' },
    },
    {
      name: 'SendCryptoAmount',
      needs: ['currency', 'address'],
      component: lazyScreen(() => import('./screens/SendCryptoAmount')),
      options: customHeader(),
      params: defaultParams,
    },
    {
      name: 'SendCryptoSelectCrypto',
      component: lazyScreen(() => import('./screens/SendCryptoSelectCrypto')),
      options: customHeader(),
    },
    {
      name: 'SendCryptoErrorInvoice',
      needs: ['currency'],
      component: lazyScreen(() => import('./screens/SendCryptoErrorInvoice')),
      options: customHeader(),
      params: defaultParams,
    },
    {
      name: 'SendCryptoResult',
      needs: ['id'],
      component: lazyScreen(() => import('./screens/SendCryptoResult')),
      options: customHeader({ isModal: true, backIcon: 'CloseCross', hideHeaderInModal: true }),
      params: { id: '' },
    },
    {
      name: 'SendSuperInput',
      component: lazyScreen(() => import('./screens/SendSuperInput')),
      options: customHeader(),
    },
    {
      name: 'SendAmountLN',
      needs: ['currency', 'address'],
      component: lazyScreen(() => import('./screens/SendAmountLN')),
      options: customHeader(),
      params: defaultParams,
    },
    {
      name: 'TransactionConfirm',
      resultScreens: ['TransactionCompletedModal'],
      needs: ['actionTrue'],
      component: lazyScreen(() => import('./unused/TransactionConfirm')),
      options: noHeader,
    },
  ],
});
