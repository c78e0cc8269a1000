import { createScreenGroup } from '@/app/shared/screens/createScreenGroup';
import { customHeader } from '@/app/shared/screens/headers';
import { lazyScreen } from '@/app/shared/screens/lazyScreen';
import type { CurrencyNetwork } from '@/money/addresses/networks';

declare module '@/app/shared/routes' {
  interface RouteParams {
    Receive: { currency?: string } | undefined;
    ReceiveSelectCurrency: undefined;
    /** With an `amount`, in plain digits, the screen shows an invoice. */
    ReceiveCrypto: { currency: string; network?: string; amount?: string; description?: string };
    CreateInvoice: {
      currency: string;
      minAmount: string | null;
      maxAmount: string | null;
      network: CurrencyNetwork;
    };
  }
}

export const ReceiveScreens = createScreenGroup({
  key: 'RECEIVE_SCREENS_GROUP_KEY',
  screens: [
    {
      name: 'Receive',
      component: lazyScreen(() => import('./screens/Receive')),
      options: customHeader({ isTransparent: true }),
    },
    {
      name: 'ReceiveSelectCurrency',
      component: lazyScreen(() => import('./screens/ReceiveSelectCurrency')),
      options: customHeader(),
    },
    {
      name: 'ReceiveCrypto',
      needs: ['currency'],
      component: lazyScreen(() => import('./screens/ReceiveCrypto')),
      options: customHeader(),
      params: { currency: '' },
    },
    {
      name: 'CreateInvoice',
      needs: ['network'],
      component: lazyScreen(() => import('./screens/CreateInvoice')),
      options: customHeader(),
      params: { currency: 'BTC', minAmount: null, maxAmount: null },
    },
  ],
});
