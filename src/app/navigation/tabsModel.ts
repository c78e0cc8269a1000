import { MenuKeys } from '@/api/menu';
import { isScreenAvailable } from '@/app/shared/offeredRoutes';
import { isTabName, type TabName } from '@/app/shared/tabNames';
import type { MenuItem } from '@/store/slices/menu';

export interface Tab {
  name: TabName;
  /** Translation key. */
  titleKey: string;
}

interface Rules {
  /** Whether the menu has entries that can be opened. */
  hasMenu: boolean;
  isCardEnabled: boolean;
  /** Trading is switched on, and the account is validated for it. */
  canTrade: boolean;
  /** The profile's tab is open, so the trading tab must not replace it now. */
  isProfileOpen?: boolean;
}

/**
 * Returns the tabs that the server sends, in its order and without unknown ones. If none are left, returns
 * the built-in tabs.
 */
export function getTabs(
  navbar: readonly MenuItem[],
  { hasMenu, isCardEnabled, canTrade, isProfileOpen }: Rules,
): Tab[] {
  const serverTabs = navbar.flatMap(({ name = '', title = '', enabled = true }) => {
    const isShown = enabled && isScreenAvailable(name) && (hasMenu || name !== MenuKeys.menu);
    return isShown && isTabName(name) ? [{ name, titleKey: title }] : [];
  });
  // The navigator throws if a tab occurs twice, and the whole home screen would fail with it.
  const uniqueTabs = serverTabs.filter(
    (tab, index) => serverTabs.findIndex(({ name }) => name === tab.name) === index,
  );
  if (uniqueTabs.length > 0) return uniqueTabs;

  const hasTradeTab = canTrade && !isProfileOpen && isScreenAvailable('Trade');
  const builtInTabs: (Tab | false)[] = [
    { name: 'Dashboard', titleKey: 'dashboard_tab_bar' },
    { name: 'Wallet', titleKey: 'balances_tab_bar' },
    isCardEnabled && { name: 'Card', titleKey: 'card_section_title' },
    hasTradeTab ? { name: 'Trade', titleKey: 'trade' } : { name: 'Settings', titleKey: 'profile' },
    { name: 'Orvane', titleKey: 'orvane' },
  ];
  return builtInTabs.filter((tab) => tab !== false).filter(({ name }) => isScreenAvailable(name));
}
