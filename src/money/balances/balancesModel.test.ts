import type { AccountBalances } from '@/api/actions/balancesTreeActions';
import {
  getGrandTotalState,
  getKnownTotal,
  getTopCurrencies,
  getTotal,
  getTotalsState,
  isEveryAccountLoaded,
  isNegativePnl,
} from './balancesModel';
import { account, balances } from './testBalances';

test.each([
  ['both accounts, without rounding errors', { wallet: account({}, '0.7'), defi: account({}, '0.1') }, '0.8'],
  ['only the wallet if there are no investments', { wallet: account({}, '12.5') }, '12.5'],
  [
    'only the investments if the wallet cannot be read',
    { wallet: account({}, 'n/a'), defi: account({}, '3') },
    '3',
  ],
  ['dust as 0', { wallet: account({}, '0.0000001') }, '0'],
])('the portfolio total counts %s', (_what, accounts, total) => {
  expect(getTotal(balances(accounts), 'wallet', 'defi').toString()).toBe(total);
});

test('the total is undefined, not 0, when the value of an account is missing', () => {
  const accounts = { wallet: account({}, ''), defi: account({}, '0') };
  expect(getKnownTotal(balances(accounts), 'wallet', 'defi')).toBeUndefined();
  expect(getKnownTotal(balances(accounts), 'defi')).toBe('0');
});

interface Asked {
  asked?: string;
  wants?: string;
  isError?: object;
  isFetching?: boolean;
}

test.each<[string, Asked]>([
  ['success', { asked: 'ARS', wants: 'ARS' }],
  ['loading', { asked: 'ARS', wants: 'BTC' }],
  ['error', { asked: 'ARS', wants: 'BTC', isError: {} }],
  ['loading', { asked: 'ARS', wants: 'BTC', isError: {}, isFetching: true }],
  ['success', { asked: 'ARS', wants: 'ARS', isError: {} }],
  ['loading', {}],
])('totals are %s with %j', (state, { asked, wants, isError, isFetching = false }) => {
  expect(getTotalsState({ data: balances({ requestedIn: asked }), isError, isFetching }, wants)).toBe(state);
});

test('a grand total has failed if it is missing, and is incomplete if an account could not be read', () => {
  const summary = { total_fiat: '', total_reference_currency: '' };
  const stateWith = (accounts: Partial<AccountBalances>) =>
    getGrandTotalState({ data: balances(accounts), isFetching: false }, 'ARS');
  expect(stateWith({ summary })).toBe('error');
  expect(stateWith({ wallet: account({}) })).toBe('success');
  expect(stateWith({ wallet: account({}, '', false) })).toBe('error');
  expect(isEveryAccountLoaded(balances({ wallet: account({}) }))).toBe(true);
  expect(isEveryAccountLoaded(balances({ wallet: account({}), defi: account({}, '', false) }))).toBe(false);
});

test.each([
  [true, '-12.5', '-0.3'],
  [true, '-0.00', '-0.99'],
  [false, '0.00', '0.00'],
  [false, '5', null],
])('isNegativePnl is %s for %s and %s percent', (isLoss, daily_pnl, daily_pnl_percentage) => {
  expect(isNegativePnl({ summary: { daily_pnl, daily_pnl_percentage } })).toBe(isLoss);
});

test('returns the three most valuable currencies, the highest value first', () => {
  const { currencies } = account({ A: '10', B: '30', C: '20', D: '5', E: '0', F: '9.5' });
  expect(getTopCurrencies(currencies)).toEqual(['B', 'C', 'A']);
  expect(getTopCurrencies(account({ A: '0' }).currencies)).toEqual([]);
});
