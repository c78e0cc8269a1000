import { walletHeader } from '../navigation/header';
import { lazyScreen, type WalletRoute } from '../navigation/routes';
import { SCREENS } from '../navigation/screens';
import type { PoapClaimResult } from '../scan/claim';

declare module '../navigation/routes' {
  interface WalletRouteParams {
    NFTCollectionList: { contract_address: string; collection_name: string };
    NFTDetail: { collection_id: string; nft_id: string; collection_name: string };
    /** `id` is the token id of the badge. */
    PoapDetail: { id: string };
    /** `id` is that of the event, not of the badge. */
    PoapHolders: { id: number; poap_name: string };
    ClaimedPoap: { data: PoapClaimResult };
    Detail: undefined;
    Camera: undefined;
    Dapps: undefined;
  }
}

/** Screens of NFTs and badges, the QR scanner and the directory of applications. */
export const collectibleRoutes: WalletRoute[] = [
  {
    name: SCREENS.NFT_COLLECTION,
    component: lazyScreen(() => import('./NFTCollectionList')),
    options: walletHeader({ titleKey: 'orvane_mobile_navigation_collections_title' }),
  },
  {
    name: SCREENS.NFT_DETAIL,
    component: lazyScreen(() => import('./NFTDetail')),
    options: walletHeader({ titleKey: 'orvane_mobile_navigation_nft_detail_title' }),
  },
  {
    name: SCREENS.POAP_DETAIL,
    component: lazyScreen(() => import('./PoapDetail')),
    options: walletHeader({ titleKey: 'orvane_mobile_navigation_poaps_title' }),
  },
  {
    name: SCREENS.POAP_HOLDERS,
    component: lazyScreen(() => import('./PoapHolders')),
    options: walletHeader({ titleKey: 'orvane_mobile_navigation_poaps_holders' }),
  },
  {
    name: SCREENS.CLAIMED_POAP,
    component: lazyScreen(() => import('./ClaimedPoap')),
    options: walletHeader(),
    hidesTabBar: true,
  },
  {
    name: SCREENS.DETAIL,
    component: lazyScreen(() => import('./Details')),
    options: walletHeader(),
  },
  {
    name: SCREENS.CAMERA,
    component: lazyScreen(() => import('../scan/Camera')),
    options: walletHeader({ titleKey: 'orvane_mobile_scan_qr', back: 'home' }),
    hidesTabBar: true,
  },
  {
    name: SCREENS.DAPPS,
    component: lazyScreen(() => import('../dapps/Dapps')),
    options: walletHeader({ titleKey: 'orvane_mobile_dapps_title', back: 'home' }),
    hidesTabBar: true,
  },
];
