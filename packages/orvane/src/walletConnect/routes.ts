import type { SessionTypes } from '@walletconnect/types';
import { walletHeader } from '../navigation/header';
import { lazyScreen, type WalletRoute } from '../navigation/routes';
import { SCREENS } from '../navigation/screens';
import type { SessionProposal, SessionRequest } from './protocol';

export type ConnectedSite = SessionTypes.Struct;

interface RequestParams {
  requestEvent: SessionRequest;
  requestSession: ConnectedSite;
}

declare module '../navigation/routes' {
  interface WalletRouteParams {
    Pairing: { currentProposal: SessionProposal };
    Signing: RequestParams;
    Transaction: RequestParams;
    ChangeNetwork: RequestParams;
    /**
     * `name` is the address of the site. `text` says what has happened, if more is known than that the
     * connection has failed. `lacksNetwork`: the site needs a network that the wallet doesn't have.
     */
    ConnectionError: { name?: string; text?: string; lacksNetwork?: boolean } | undefined;
    NotSupportedMethod: undefined;
    ConnectedDapps: undefined;
    WCLanding: undefined;
  }
}

/** The screens for connecting sites with the wallet and for answering their requests. */
export const walletConnectRoutes: WalletRoute[] = [
  { name: SCREENS.WC_PAIRING, component: lazyScreen(() => import('./PairingScreen')), hidesTabBar: true },
  { name: SCREENS.WC_SIGNING, component: lazyScreen(() => import('./SigningScreen')), hidesTabBar: true },
  { name: SCREENS.WC_TX, component: lazyScreen(() => import('./TransactionScreen')), hidesTabBar: true },
  {
    name: SCREENS.WC_CHANGE_NETWORK,
    component: lazyScreen(() => import('./ChangeNetwork')),
    hidesTabBar: true,
  },
  { name: SCREENS.WC_ERROR, component: lazyScreen(() => import('./ConnectionError')), hidesTabBar: true },
  { name: SCREENS.WC_NOT_SUPPORTED, component: lazyScreen(() => import('./NotSupportedMethod')) },
  {
    name: SCREENS.WC_CONNECTED_DAPPS,
    component: lazyScreen(() => import('./ConnectedDapps')),
    options: walletHeader({ titleKey: 'orvane_mobile_wc_connected_dapps_title', back: 'home' }),
    hidesTabBar: true,
  },
  {
    name: SCREENS.WC_LANDING,
    component: lazyScreen(() => import('./WCLanding')),
    options: {
      ...walletHeader({ backIcon: 'CloseCross', background: 'gradientOrvaneEnd' }),
      animation: 'slide_from_bottom',
    },
    hidesTabBar: true,
  },
];
