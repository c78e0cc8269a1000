import type { CountryCode } from './countries.ts';
import { umaCountries } from './customers.ts';
import { isOn } from './switches.ts';
import type { World } from './world.ts';

/** Menus as the server sends them: titles are keys of the application's texts. */
interface MenuItem {
  name: string;
  title: string;
  icon?: string;
  enabled: boolean;
  schema?: 'FULL';
  call_to_action?: { type: 'redirect' | 'screen' | 'web' | 'nested' | 'bottomSheet'; value: string };
  children?: MenuItem[];
}

function createItem(
  name: string,
  title: string,
  icon: string,
  type: 'redirect' | 'screen',
  value: string,
): MenuItem {
  return { name, title, icon, enabled: true, call_to_action: { type, value } };
}

const buy = createItem('buy', 'buy', 'BuyChevron', 'screen', 'MenuBuy');
const sell = createItem('sell', 'sell', 'SellChevron', 'screen', 'MenuSell');
const swap = createItem('swap', 'swap', 'SwapVert', 'screen', 'Swap');
const deposit = createItem('deposit', 'load', 'Deposit', 'screen', 'CashInMethods');
const withdraw = createItem('withdraw', 'withdraw', 'WithDrawal', 'screen', 'MenuWithdraw');
const send = createItem('send', 'send', 'ArrowRight', 'screen', 'SendCrypto');
const receive = createItem('receive', 'receive', 'ArrowDown', 'screen', 'Receive');
const tag = createItem('tag', 'my_tags_title_zelto_tag', 'PersonPin', 'screen', 'Tag');
const uma = createItem('uma', 'my_tags_title_uma_tag', 'UMA', 'screen', 'Uma');
const pay = createItem('pay', 'qr_payments_confirm_payment_primary_button', 'QR', 'screen', 'Pay');
const profile = createItem('profile', 'profile', 'Person', 'redirect', '/settings');
const pin = createItem('pin', 'modify_your_pin', 'Lock', 'screen', 'ModifyPin');

export const menuSections: MenuItem[] = [
  { name: 'trade', title: 'menu_section_trade', enabled: true, children: [buy, sell, swap] },
  { name: 'money', title: 'menu_section_money', enabled: true, children: [deposit, withdraw] },
  { name: 'crypto', title: 'menu_section_crypto', enabled: true, children: [send, receive, tag] },
  { name: 'account', title: 'menu_section_account', enabled: true, children: [profile, pin] },
];

/** Returns the sections of the menu with the payments that only some countries offer. */
const getSections = (country: CountryCode): MenuItem[] =>
  menuSections.map((section) => {
    const { name, children = [] } = section;
    if (name === 'money' && country === 'AR') return { ...section, children: [...children, pay] };
    if (name === 'crypto' && umaCountries.includes(country))
      return { ...section, children: [...children, uma] };
    return section;
  });

/**
 * Returns the buttons of the operations widget on the home screen. The last one opens all others in a bottom
 * sheet.
 */
export const getShortcuts = (country: CountryCode): MenuItem[] => [
  deposit,
  buy,
  swap,
  {
    name: 'more',
    title: 'module_operation_more',
    icon: 'Add',
    enabled: true,
    call_to_action: { type: 'bottomSheet', value: 'more' },
    children: getSections(country),
  },
];

/** Returns the entries of the bottom bar. If `kind` is `with-menu`, the middle entry opens the menu. */
export function getNavigationBar(kind: 'plain' | 'with-menu'): MenuItem[] {
  const createTab = (name: string, title: string): MenuItem => ({ name, title, enabled: true });
  const menu = { ...createTab('MenuNavBar', 'menu_title_top_bar'), children: menuSections };
  return [
    createTab('Dashboard', 'dashboard_tab_bar'),
    createTab('Wallet', 'balances_tab_bar'),
    ...(kind === 'with-menu' ? [menu] : []),
    createTab('Trade', 'zeltotrade_navigation_dashboard_title'),
    createTab('Settings', 'profile'),
  ];
}

/** Disables the entries that the exchange has switched off. */
export const applySwitches = (items: MenuItem[], world: World): MenuItem[] =>
  items.map((item) => ({
    ...item,
    enabled: item.enabled && isOn(`menu ${item.name}`, world),
    ...(item.children && { children: applySwitches(item.children, world) }),
  }));
