import type { AccountBalances } from '@/api/actions/balancesTreeActions';
import { account, balances } from '@/money/balances/testBalances';
import { getBalanceRows } from './balanceRows';
import { getBalanceRowKey } from './components/list/BalanceRowView';

const view = { view: 'wallet', isExpanded: false, hasDefiScreen: true } as const;
const listed = (accounts: Partial<AccountBalances>, options = {}) =>
  getBalanceRows(balances(accounts), { ...view, ...options }).map((row) => {
    if (row.kind === 'currency') return row.entry.currency;
    return row.kind === 'footer' ? `${row.account} +${row.hidden}` : row.kind;
  });

test.each([
  [
    'the local currency first, and no very small balances',
    { wallet: account({ BTC: '5000', ETH: '0.009', USDC: '0.0091', ARS: '0' }) },
    ['account', 'ARS', 'BTC', 'USDC'],
  ],
  [
    'a long wallet is shortened and says how many currencies are hidden',
    { wallet: account({ A: '1', B: '1', C: '1', D: '1', E: '1', ARS: '1' }) },
    ['account', 'ARS', 'A', 'B', 'wallet +3'],
  ],
  [
    'investments without the local currency, but always with a link to them',
    { wallet: account({}, '0'), defi: account({ ARS: '1', BTC: '1' }) },
    ['noWalletBalance', 'account', 'BTC', 'defi +0'],
  ],
  [
    'a hint if there is no balance at all',
    { wallet: account({}, '0'), defi: account({}, '') },
    ['noBalance'],
  ],
  [
    'coins without a price are listed',
    { wallet: account({ BTC: '5000', OLD: '', GONE: '0' }) },
    ['account', 'BTC', 'OLD', 'GONE'],
  ],
  [
    'a coin without a price is listed even if it is the only one',
    { wallet: account({ OLD: '0' }, '0') },
    ['account', 'OLD'],
  ],
  ['a local balance of 0 counts as no balance', { wallet: account({ ARS: '0' }, '0') }, ['noBalance']],
  [
    'accounts that could not be loaded are shown as errors, not as empty',
    { wallet: account({}, '', false), defi: account({}, '', false) },
    ['failure', 'failure'],
  ],
])('the rows of the wallet view: %s', (_what, accounts, rows) => {
  expect(listed(accounts)).toEqual(rows);
});

test('an expanded wallet lists all currencies, and so do investments without their own screen', () => {
  const many = { A: '1', B: '1', C: '1', D: '1' };
  const accounts = { wallet: account(many), defi: account(many) };
  expect(listed(accounts, { isExpanded: true, hasDefiScreen: false })).toEqual([
    ...['account', 'A', 'B', 'C', 'D', 'wallet +0'],
    ...['account', 'A', 'B', 'C', 'D'],
  ]);
});

test('a coin that is invested in two protocols has two rows', () => {
  const { currencies, ...defi } = account({ USDT: '1' });
  const rows = getBalanceRows(
    balances({ defi: { ...defi, currencies: [...currencies, ...currencies] } }),
    view,
  );
  expect(new Set(rows.map(getBalanceRowKey)).size).toBe(rows.length);
});
