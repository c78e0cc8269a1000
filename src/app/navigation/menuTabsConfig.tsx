import { type ButtonIcon, NorvelaSvg, type NorvelaSvgName } from '@zelto/norvela';
import type { ComponentType } from 'react';
import { findAvailableRoute } from '@/app/shared/offeredRoutes';
import { type LazyScreen, lazyScreen } from '@/app/shared/screens/lazyScreen';
import type { TabName } from '@/app/shared/tabNames';
import { TabBarHome } from '@/assets/drawings/tabBar';

interface TabEntry {
  icon: ButtonIcon;
  /** Names the tab in tests. */
  shortName: string;
  /** The analytics event for a press. */
  event: string;
  /** The tab's screen, if it differs from the screen of its route. */
  ownScreen?: LazyScreen;
}

const icon =
  (name: NorvelaSvgName): ButtonIcon =>
  (size, fill) => <NorvelaSvg name={name} width={size} height={size} color={{ fill }} />;

export const menuTabsConfig: Record<TabName, TabEntry> = {
  Dashboard: {
    icon: (size, fill) => <TabBarHome width={size} height={size} fill={fill} />,
    shortName: 'home',
    event: 'select_navbar_home',
    ownScreen: lazyScreen(() => import('@/v3/modules/home/screens/Dashboard')),
  },
  Wallet: {
    icon: icon('Balances'),
    shortName: 'balances',
    event: 'select_navbar_balance',
    ownScreen: lazyScreen(() => import('@/app/screens/BalaceWalletHome')),
  },
  Card: { icon: icon('CreditCard'), shortName: 'card', event: 'select_navbar_card' },
  MenuNavBar: { icon: icon('CreditCard'), shortName: 'menuNavbar', event: 'select_navbar_menu' },
  Orvane: { icon: icon('OrvaneLogo'), shortName: 'orvane', event: 'select_navbar_orvane' },
  Trade: { icon: icon('Trade'), shortName: 'trade', event: 'select_navbar_trade' },
  Settings: { icon: icon('Person'), shortName: 'profile', event: 'select_navbar_profile' },
};

/** Returns the screen of a tab, or undefined if the tab's feature isn't available. */
export function getTabScreen(name: TabName): ComponentType | undefined {
  const route = findAvailableRoute(name);
  if (!route) return undefined;
  return menuTabsConfig[name].ownScreen ?? route.component;
}
