import type { OrvaneNetwork } from '../core/networks';
import { walletHeader } from '../navigation/header';
import { lazyScreen, type WalletRoute } from '../navigation/routes';
import { SCREENS } from '../navigation/screens';
import type { ReceivableToken } from './cashInModel';

declare module '../navigation/routes' {
  interface WalletRouteParams {
    CashInFiat: undefined;
    /** `amount` is in the account's currency, as plain digits. */
    CashInFiatConfirm: { amount: string };
    SelectNetworks: undefined;
    SelectTokensToReceive: { network: OrvaneNetwork };
    ReceiveTokens: { token: ReceivableToken; network: OrvaneNetwork };
  }
}

/**
 * Screens that bring coins into the wallet from the exchange account, either by buying them with the
 * account's money or by sending coins that the account holds.
 */
export const cashInRoutes: WalletRoute[] = [
  {
    name: SCREENS.CASH_IN_FIAT,
    component: lazyScreen(() => import('./CashInFiat')),
    options: walletHeader({ titleKey: 'defi_cashin_and_cashout_subtitle', back: 'home' }),
    hidesTabBar: true,
  },
  {
    name: SCREENS.CASH_IN_FIAT_CONFIRM,
    component: lazyScreen(() => import('./CashInFiatConfirm')),
    options: walletHeader({ titleKey: 'orvane_mobile_cash_in_fiat_confirm_transaction_title' }),
    hidesTabBar: true,
  },
  {
    name: SCREENS.SELECT_NETWORKS,
    component: lazyScreen(() => import('./SelectNetworks')),
    options: walletHeader({ titleKey: 'orvane_mobile_receive_select_network', back: 'home' }),
    hidesTabBar: true,
  },
  {
    name: SCREENS.SELECT_TOKENS_TO_RECEIVE,
    component: lazyScreen(() => import('./SelectTokensToReceive')),
    options: walletHeader({ titleKey: 'orvane_mobile_select_token' }),
    hidesTabBar: true,
  },
  {
    name: SCREENS.RECEIVE_TOKENS,
    component: lazyScreen(() => import('./ReceiveTokens')),
    options: walletHeader(),
    hidesTabBar: true,
  },
];
