import type { MenuItem } from '@/store/slices/menu';
import { connectRoutes } from '../offeredRoutes';
import { getFirstScreen } from '../operations';
import { getMenuSections, isItemOffered } from './menuModel';

const argentine = { isGlobal: false, hasZqd: true };

test.each([
  ['SWAP', argentine, { name: 'Swap', params: { currencyTo: 'ZQD' } }],
  ['SWAP', { ...argentine, hasZqd: false }, { name: 'Swap', params: { currencyTo: 'BTC' } }],
  ['SELL', argentine, { name: 'SellCryptoAmount' }],
  ['SELL', { ...argentine, isGlobal: true }, { name: 'SelectCryptoGlobal', params: { action: 'SELL' } }],
  ['RECEIVE', argentine, { name: 'Receive' }],
  ['WITHDRAWAL', argentine, { name: 'CashOutMethods' }],
])('%s with %o begins on the screen %o', (action, context, screen) => {
  expect(getFirstScreen(action, context)).toEqual(screen);
});

test.each([
  ['screen', 'MenuSell', true],
  ['screen', 'MenuBuy', false],
  ['screen', 'Limits', false],
  ['nested', 'Settings:Security', true],
  ['redirect', '/settings', true],
  ['redirect', '/operations/receive', false],
  ['web', 'https://zelto.example', true],
])('if only selling and settings exist, the entry "%s %s" is offered: %s', (type, value, offered) => {
  const there = ['SellCryptoAmount', 'Settings', 'SelectCryptoDashboard'];
  connectRoutes((name) => (there.includes(name) ? { access: 'signedIn', component: () => null } : undefined));
  const isOperationOffered = (action: string) => action === 'SELL';
  expect(isItemOffered({ callToAction: { type, value } }, isOperationOffered)).toBe(offered);
});

test('an entry without a destination does not break the menu', () => {
  const sent = '[{ "callToAction": null }, { "callToAction": { "type": "redirect", "value": null } }]';
  const entries: MenuItem[] = JSON.parse(sent);
  expect(entries.map((entry) => isItemOffered(entry, () => true))).toEqual([true, false]);
});

test('an entry that is switched off is not offered', () => {
  const entry = { callToAction: { type: 'web', value: 'https://zelto.example' } };
  expect([true, false].map((enabled) => isItemOffered({ ...entry, enabled }, () => true))).toEqual([
    true,
    false,
  ]);
});

test('the variant with a menu entry in the bottom bar takes the menu from that entry', () => {
  const menu = [{ name: 'list' }];
  const state = { menu, navbar: [{ name: 'MenuNavBar', children: [{ name: 'bar' }] }] };
  expect(getMenuSections(state, 'burger')).toEqual(menu);
  expect(getMenuSections(state, 'zeltoButton')).toEqual([{ name: 'bar' }]);
  expect(getMenuSections({ menu }, 'zeltoButton')).toEqual([]);
});
