import { connectRoutes } from '@/app/shared/offeredRoutes';
import { getTabs } from './tabsModel';

const bar = (...names: string[]) => names.map((name) => ({ name, title: name }));
const everything = { hasMenu: true, isCardEnabled: true, canTrade: true };

test.each([
  [
    "the server's tabs in its order, without unknown and repeated ones",
    bar('menu', 'Settings', 'Lottery', 'Dashboard', 'Settings'),
    {},
    [],
    ['Settings', 'Dashboard'],
  ],
  [
    'the built-in tabs if the server sends none',
    [],
    {},
    [],
    ['Dashboard', 'Wallet', 'Card', 'Trade', 'Orvane'],
  ],
  [
    'the built-in tabs if the server sends only unknown ones',
    bar('menu'),
    { isCardEnabled: false },
    [],
    ['Dashboard', 'Wallet', 'Trade', 'Orvane'],
  ],
  [
    "the profile tab to customers who can't trade",
    [],
    { canTrade: false },
    [],
    ['Dashboard', 'Wallet', 'Card', 'Settings', 'Orvane'],
  ],
  [
    'the profile tab while it is open, even if trading becomes available',
    [],
    { isProfileOpen: true },
    [],
    ['Dashboard', 'Wallet', 'Card', 'Settings', 'Orvane'],
  ],
  [
    "no tab whose feature isn't available",
    [],
    {},
    ['ZeltoTradeOrderBook', 'OrvaneMenu'],
    ['Dashboard', 'Wallet', 'Card', 'Settings'],
  ],
  ['no menu tab if the menu is empty', bar('Dashboard', 'MenuNavBar'), { hasMenu: false }, [], ['Dashboard']],
])('the bar shows %s', (_case, navbar, rules, missing: string[], expected) => {
  connectRoutes((name) =>
    missing.includes(name) ? undefined : { access: 'signedIn', component: () => null },
  );
  expect(getTabs(navbar, { ...everything, ...rules }).map(({ name }) => name)).toEqual(expected);
});
