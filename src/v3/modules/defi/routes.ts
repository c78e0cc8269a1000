import { createScreenGroup } from '@/app/shared/screens/createScreenGroup';
import { customHeader, noHeader } from '@/app/shared/screens/headers';
import { lazyScreen } from '@/app/shared/screens/lazyScreen';
import type { DefiTransactionResult } from '@/store/slices/defi';

interface InvestmentParams {
  /** A coin or the token that wraps it, such as `ETH` or `STETH`. */
  crypto: string;
  protocol: string;
  /**
   * Id of the customer's investment. It is needed because a customer can have several investments in the same
   * coin and protocol.
   */
  id?: number;
}

declare module '@/app/shared/routes' {
  interface RouteParams {
    /** `screen` is the name of a DeFi list that is opened at once, with the `id` from `params`. */
    Defi: { screen?: string; params?: { id?: number } } | undefined;
    DefiInvestmentsDetail: InvestmentParams;
    /** An `id` of 1 lists the customer's investments, any other value lists the protocols' offers. */
    DefiProvidersAndInvestmentsList: { id?: number } | undefined;
    DefiProvidersForCurrency: { id?: string; currency?: string } | undefined;
    /** `id` of the investment whose transactions are listed; without it, those of all investments. */
    DefiMovementsList: { id?: number } | undefined;
    DefiMovementsListDetail: { id: number | string };
    DefiCashinAndCashout: InvestmentParams & { isCashin: boolean };
    /** `crypto_amount` is the amount as the customer typed it, unformatted. */
    DefiCashinAndCashoutConfirm: InvestmentParams & {
      isCashin: boolean;
      crypto_amount: string;
      balance: string;
    };
    DefiTransactionResult: { data: DefiTransactionResult };
  }
}

export const DefiScreens = createScreenGroup({
  key: 'DEFI_SCREEN_GROUP_KEY',
  screens: [
    { name: 'Defi', component: lazyScreen(() => import('./screens/Defi')), options: customHeader() },
    {
      name: 'DefiInvestmentsDetail',
      needs: ['crypto', 'protocol'],
      component: lazyScreen(() => import('./screens/DefiInvestmentsDetail')),
      options: customHeader(),
    },
    {
      name: 'DefiProvidersAndInvestmentsList',
      component: lazyScreen(() => import('./screens/DefiProvidersAndInvestmentsList')),
      options: customHeader(),
    },
    {
      name: 'DefiProvidersForCurrency',
      component: lazyScreen(() => import('./screens/DefiProvidersForCurrency')),
      options: customHeader(),
    },
    {
      name: 'DefiMovementsList',
      component: lazyScreen(() => import('./screens/DefiMovementsList')),
      options: customHeader(),
    },
    {
      name: 'DefiMovementsListDetail',
      needs: ['id'],
      component: lazyScreen(() => import('./screens/DefiMovementsListDetail')),
      options: customHeader(),
    },
    {
      name: 'DefiCashinAndCashout',
      needs: ['crypto', 'protocol', 'isCashin'],
      component: lazyScreen(() => import('./screens/DefiCashinAndCashout')),
      options: customHeader(),
    },
    {
      name: 'DefiCashinAndCashoutConfirm',
      resultScreens: ['DefiTransactionResult'],
      needs: ['crypto', 'protocol', 'isCashin', 'crypto_amount'],
      component: lazyScreen(() => import('./screens/DefiCashinAndCashoutConfirm')),
      options: customHeader(),
    },
    {
      name: 'DefiTransactionResult',
      needs: ['data'],
      component: lazyScreen(() => import('./screens/DefiTransactionResult')),
      options: noHeader,
    },
  ],
});
