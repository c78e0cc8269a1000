import { connectRoutes } from '@/app/shared/offeredRoutes';
import { tabsOf } from './tabsModel';

const bar = (...names: string[]) => names.map((name) => ({ name, title: name }));
const everything = { hasMenu: true, isCardEnabled: true, canTrade: true };

test.each([
  [
    "the server's order, without what nobody here knows or what was there before",
    bar('menu', 'Settings', 'Lottery', 'Dashboard', 'Settings'),
    {},
    [],
    ['Settings', 'Dashboard'],
  ],
  ['its own tabs without a bar', [], {}, [], ['Dashboard', 'Wallet', 'Card', 'Trade', 'Orvane']],
  [
    'its own tabs when the bar holds nothing of use',
    bar('menu'),
    { isCardEnabled: false },
    [],
    ['Dashboard', 'Wallet', 'Trade', 'Orvane'],
  ],
  [
    'the profile for whoever may not trade',
    [],
    { canTrade: false },
    [],
    ['Dashboard', 'Wallet', 'Card', 'Settings', 'Orvane'],
  ],
  [
    'the profile, too, to whoever stands on it when trading opens',
    [],
    { isProfileOpen: true },
    [],
    ['Dashboard', 'Wallet', 'Card', 'Settings', 'Orvane'],
  ],
  [
    'no tab of a feature that is not there',
    [],
    {},
    ['ZeltoTradeOrderBook', 'OrvaneMenu'],
    ['Dashboard', 'Wallet', 'Card', 'Settings'],
  ],
  ['no menu without entries', bar('Dashboard', 'MenuNavBar'), { hasMenu: false }, [], ['Dashboard']],
])('the bar shows %s', (_case, navbar, rules, missing: string[], expected) => {
  connectRoutes((name) =>
    missing.includes(name) ? undefined : { access: 'signedIn', component: () => null },
  );
  expect(tabsOf(navbar, { ...everything, ...rules }).map(({ name }) => name)).toEqual(expected);
});
