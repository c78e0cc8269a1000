import type { CurrencyInfo } from '@/store/slices/currencies';
import type { Gateway } from '@/store/slices/gateways';
import { getAliasRefusalKey, validateAlias } from './cvuModel';
import { listDepositGateways } from './depositModel';

test('an alias has 6 to 20 letters, digits, points and hyphens', () => {
  const lengths = [5, 6, 20, 21].map((length) => validateAlias('a'.repeat(length)).sixToTwenty);
  expect(lengths).toEqual([false, true, true, false]);
  const characters = ['MI.ALIAS-1', 'mi alias', 'mi_alias', 'aliás.1'].map(
    (alias) => validateAlias(alias).noSpecialCharacters,
  );
  expect(characters).toEqual([true, false, false, false]);
});

test.each([
  [400, { error_code: 'CVU_1002' }, 'edit_cvu_error_code_400_1002'],
  [400, { error_code: 'CVU_9' }, 'edit_cvu_error_code_400_1004'],
  [429, undefined, 'settings_cvu_error_429'],
  [409, {}, 'edit_cvu_error_code_400_1004'],
  [500, {}, undefined],
  [200, { error_code: 'CVU_1002' }, undefined],
])('chooses the error text for status %i and body %j', (status, error, key) => {
  expect(getAliasRefusalKey(status, error)).toBe(key);
});

describe('lists the gateways that accept deposits', () => {
  const gateway = (name: string, action: string, enabled = true) =>
    ({ gateway: name, actions: [{ action, enabled }] }) as Gateway;
  const gateways = [
    gateway('pix', 'DEPOSIT'),
    gateway('cash', 'DEPOSIT'),
    gateway('crypto', 'SEND'),
    gateway('off', 'DEPOSIT', false),
  ];
  const currency = (ticker: string, enabled: boolean) =>
    ({ ticker, actions: [{ action: 'DEPOSIT', enabled, included_gateways: ['pix'] }] }) as CurrencyInfo;
  const currencies = [currency('BRL', true), currency('ARS', false)];

  test.each([
    [undefined, ['pix', 'cash']],
    ['BRL', ['pix']],
    ['ARS', []],
    ['nobody knows it', ['pix', 'cash']],
  ])('if the currency is "%s"', (ticker, expected) => {
    expect(listDepositGateways(gateways, currencies, ticker).map((entry) => entry.gateway)).toEqual(expected);
  });
});
