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

function item(
  name: string,
  title: string,
  icon: string,
  type: 'redirect' | 'screen',
  value: string,
): MenuItem {
  return { name, title, icon, enabled: true, call_to_action: { type, value } };
}

const buy = item('buy', 'buy', 'BuyChevron', 'screen', 'MenuBuy');
const sell = item('sell', 'sell', 'SellChevron', 'screen', 'MenuSell');
const swap = item('swap', 'swap', 'SwapVert', 'screen', 'Swap');
const deposit = item('deposit', 'load', 'Deposit', 'screen', 'CashInMethods');
const withdraw = item('withdraw', 'withdraw', 'WithDrawal', 'screen', 'MenuWithdraw');
const send = item('send', 'send', 'ArrowRight', 'redirect', '/operations/SEND');
const receive = item('receive', 'receive', 'ArrowDown', 'redirect', '/operations/RECEIVE');
const tag = item('tag', 'my_tags_title_zelto_tag', 'PersonPin', 'screen', 'Tag');
const pay = item('pay', 'qr_payments_confirm_payment_primary_button', 'QR', 'screen', 'Pay');
const profile = item('profile', 'profile', 'Person', 'redirect', '/settings');
const pin = item('pin', 'modify_your_pin', 'Lock', 'screen', 'ModifyPin');

export const menuSections: MenuItem[] = [
  { name: 'trade', title: 'buy', enabled: true, children: [buy, sell, swap] },
  { name: 'money', title: 'load', enabled: true, children: [deposit, withdraw] },
  { name: 'crypto', title: 'send', enabled: true, children: [send, receive, tag] },
  { name: 'account', title: 'profile', enabled: true, children: [profile, pin] },
];

/**
 * The buttons of the operations widget on the home screen. The last one opens all others in a bottom sheet.
 * Paying merchants by code is offered in Argentina only.
 */
export const shortcutsIn = (country: string): MenuItem[] => [
  deposit,
  buy,
  swap,
  {
    name: 'more',
    title: 'module_operation_more',
    icon: 'Add',
    enabled: true,
    call_to_action: { type: 'bottomSheet', value: 'more' },
    children: menuSections.map((section) =>
      section.name === 'money' && country === 'AR'
        ? { ...section, children: [deposit, withdraw, pay] }
        : section,
    ),
  },
];

/** Returns the entries of the bottom bar. If `kind` is `with-menu`, the middle entry opens the menu. */
export function navigationBar(kind: 'plain' | 'with-menu'): MenuItem[] {
  const tab = (name: string, title: string): MenuItem => ({ name, title, enabled: true });
  const menu = { ...tab('MenuNavBar', 'menu_title_top_bar'), children: menuSections };
  return [
    tab('Dashboard', 'dashboard_tab_bar'),
    tab('Wallet', 'balances_tab_bar'),
    ...(kind === 'with-menu' ? [menu] : []),
    tab('Trade', 'zeltotrade_navigation_dashboard_title'),
    tab('Settings', 'profile'),
  ];
}

/** Disables the entries that the exchange has switched off. */
export const withSwitches = (items: MenuItem[], world: World): MenuItem[] =>
  items.map((entry) => ({
    ...entry,
    enabled: entry.enabled && isOn(`menu ${entry.name}`, world),
    ...(entry.children && { children: withSwitches(entry.children, world) }),
  }));
