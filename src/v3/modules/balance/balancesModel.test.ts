import type { KnownBalances } from '@/api/actions/balancesTreeActions';
import type { BalanceTreeNode } from '@/store/slices/balanceWallet';
import {
  balanceRows,
  doubleAsterisk,
  grandTotalStateOf,
  isComplete,
  isNegativePnl,
  topCurrencies,
  totalOf,
  totalsStateOf,
} from './balancesModel';

const config = { country: 'AR', fiat_symbol: 'ARS', reference_currency_symbol: 'ARS' };

/** Holdings as "ticker: worth"; worth is the same in both moneys. */
function account(holdings: Record<string, string>, total = '1', success = true): BalanceTreeNode {
  const currencies = Object.entries(holdings).map(([currency, worth]) => ({
    currency,
    currency_name: currency,
    amount: '1',
    amount_fiat: worth,
    amount_reference: worth,
  }));
  const summary = { total_fiat: total, total_reference_currency: total };
  return { kind: '', name: '', label: '', success, config, children: [], currencies, summary };
}

const balances = (accounts: Partial<KnownBalances>): KnownBalances => ({
  config,
  summary: { total_fiat: '0', total_reference_currency: '0' },
  requestedIn: 'ARS',
  ...accounts,
});

test.each([
  ['both accounts, exactly', { wallet: account({}, '0.7'), defi: account({}, '0.1') }, '0.8'],
  ['the wallet when there are no investments', { wallet: account({}, '12.5') }, '12.5'],
  [
    'the investments when the wallet cannot be read',
    { wallet: account({}, 'n/a'), defi: account({}, '3') },
    '3',
  ],
  ['nothing for dust', { wallet: account({}, '0.0000001') }, '0'],
])('the portfolio adds up %s', (_what, accounts, total) => {
  expect(totalOf(balances(accounts), 'wallet', 'defi').toString()).toBe(total);
});

interface Asked {
  asked?: string;
  wants?: string;
  isError?: object;
  isFetching?: boolean;
}

test.each<[string, Asked]>([
  ['known', { asked: 'ARS', wants: 'ARS' }],
  ['loading', { asked: 'ARS', wants: 'BTC' }],
  ['failed', { asked: 'ARS', wants: 'BTC', isError: {} }],
  ['loading', { asked: 'ARS', wants: 'BTC', isError: {}, isFetching: true }],
  ['known', { asked: 'ARS', wants: 'ARS', isError: {} }],
  ['loading', {}],
])('totals are %s with %j', (state, { asked, wants, isError, isFetching = false }) => {
  expect(totalsStateOf({ data: balances({ requestedIn: asked }), isError, isFetching }, wants)).toBe(state);
});

test('a total that the service left out is a failure, and one without an account is not whole', () => {
  const summary = { total_fiat: '', total_reference_currency: '' };
  const stateWith = (accounts: Partial<KnownBalances>) =>
    grandTotalStateOf({ data: balances(accounts), isFetching: false }, 'ARS');
  expect(stateWith({ summary })).toBe('failed');
  expect(stateWith({ wallet: account({}) })).toBe('known');
  expect(stateWith({ wallet: account({}, '', false) })).toBe('failed');
  expect(isComplete(balances({ wallet: account({}) }))).toBe(true);
  expect(isComplete(balances({ wallet: account({}), defi: account({}, '', false) }))).toBe(false);
});

test.each([
  [true, '-12.5', '-0.3'],
  [true, '-0.00', '-0.99'],
  [false, '0.00', '0.00'],
  [false, '5', null],
])('a loss is %s for %s, or %s percent', (isLoss, daily_pnl, daily_pnl_percentage) => {
  expect(isNegativePnl({ summary: { daily_pnl, daily_pnl_percentage } })).toBe(isLoss);
});

test('the coins on top are the three most valuable', () => {
  const { currencies } = account({ A: '10', B: '30', C: '20', D: '5', E: '0', F: '9.5' });
  expect(topCurrencies(currencies)).toEqual(['B', 'C', 'A']);
  expect(topCurrencies(account({ A: '0' }).currencies)).toEqual([]);
});

const view = { view: 'wallet', isExpanded: false, hasDefiScreen: true } as const;
const listed = (accounts: Partial<KnownBalances>, options = {}) =>
  balanceRows(balances(accounts), { ...view, ...options }).map((row) => {
    if (row.kind === 'currency') return row.entry.currency;
    return row.kind === 'footer' ? `${row.account} +${row.hidden}` : row.kind;
  });

test.each([
  [
    'local money first, small change left out',
    { wallet: account({ BTC: '5000', ETH: '0.009', USDC: '0.0091', ARS: '0' }) },
    ['account', 'ARS', 'BTC', 'USDC'],
  ],
  [
    'a long wallet is cut and tells how much',
    { wallet: account({ A: '1', B: '1', C: '1', D: '1', E: '1', ARS: '1' }) },
    ['account', 'ARS', 'A', 'B', 'wallet +3'],
  ],
  [
    'investments without local money, always with the way to them',
    { wallet: account({}, '0'), defi: account({ ARS: '1', BTC: '1' }) },
    ['noWalletBalance', 'account', 'BTC', 'defi +0'],
  ],
  ['nothing anywhere', { wallet: account({}, '0'), defi: account({}, '') }, ['noBalance']],
  [
    'an account that could not be read is not empty',
    { wallet: account({}, '', false), defi: account({}, '', false) },
    ['failure', 'failure'],
  ],
])('the wallet view lists %s', (_what, accounts, rows) => {
  expect(listed(accounts)).toEqual(rows);
});

test('an expanded wallet lists everything, investments only without a screen of their own', () => {
  const many = { A: '1', B: '1', C: '1', D: '1' };
  const accounts = { wallet: account(many), defi: account(many) };
  expect(listed(accounts, { isExpanded: true, hasDefiScreen: false })).toEqual([
    ...['account', 'A', 'B', 'C', 'D', 'wallet +0'],
    ...['account', 'A', 'B', 'C', 'D'],
  ]);
});

test('a hidden amount keeps its length', () => {
  expect(doubleAsterisk('1.234,56')).toBe('********');
});
