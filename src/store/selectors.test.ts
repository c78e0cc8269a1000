import { type RootState, rootReducer } from './rootReducer';
import { accountCountrySelector, userAccountSelector } from './selectors';
import type { AccountRecord } from './slices/account';

const start = rootReducer(undefined, { type: 'nothing' });

const withAccount = (data: Partial<AccountRecord> | null): RootState => ({
  ...start,
  account: { ...start.account, deviceCountry: 'MX', data: data as AccountRecord },
});

test.each([
  ['is that of the account', { country: 'BR' }, 'BR'],
  ['is that of the device if the account has none', { country: '' }, 'MX'],
  ['is unknown without an account', null, undefined],
])('the country %s', (_what, data, country) => {
  expect(accountCountrySelector(withAccount(data))).toBe(country);
});

test('userAccountSelector returns the same object until the user or the account changes', () => {
  const first = userAccountSelector(start);
  const elsewhere = rootReducer(start, { type: 'BALANCE_REQUEST' });
  expect(userAccountSelector(elsewhere)).toBe(first);
  const loaded = rootReducer(elsewhere, { type: 'SUCCESS_GET_USER', payload: { data: { email: 'a' } } });
  expect(userAccountSelector(loaded)).toMatchObject({ isLoaded: false, user: { email: 'a' } });
});
