import type { AccountBalances } from '@/api/actions/balancesTreeActions';
import { account, balances } from '@/money/balances/testBalances';
import { getWalletListRows } from './walletList';

/** Returns an account with these balances, in the order of the service's response. */
function holding(amounts: Record<string, string>, total = '1') {
  const node = account(amounts, total);
  return { ...node, currencies: node.currencies.map((entry) => ({ ...entry, amount: entry.amount_fiat })) };
}

const listed = (accounts: Partial<AccountBalances>, isExpanded = false) =>
  getWalletListRows(balances(accounts), isExpanded).map((row) => {
    if (row.kind === 'currency') return row.entry.currency;
    if (row.kind === 'toggle') return row.isExpanded ? 'less' : `+${row.hidden}`;
    return 'account' in row ? `${row.kind} ${row.account}` : row.kind;
  });

const seven = { A: '1', B: '1', C: '1', D: '1', E: '1', F: '0', G: '0' };

test.each<[string, Partial<AccountBalances>, string[]]>([
  [
    'a hint if there is no balance at all',
    { wallet: holding({}, '0.00'), defi: holding({}, '0') },
    ['nothing'],
  ],
  [
    'a coin without a price is listed',
    { wallet: account({ OLD: '0' }, '0'), defi: holding({}, '0') },
    ['heading wallet', 'OLD', 'heading defi', 'defiOffer'],
  ],
  [
    'an empty wallet without DeFi has a hint',
    { wallet: holding({}, '0') },
    ['heading wallet', 'emptyWallet'],
  ],
  [
    'four currencies, and the number of the others',
    { wallet: holding(seven) },
    ['heading wallet', 'A', 'B', 'C', 'D', '+3'],
  ],
  [
    "the list can't be expanded if all hidden balances are 0",
    { wallet: holding({ A: '1', B: '1', C: '1', D: '0', E: '0' }) },
    ['heading wallet', 'A', 'B', 'C', 'D'],
  ],
  [
    "the list can be expanded if a hidden balance isn't 0",
    { wallet: holding({ A: '0', B: '1', C: '1', D: '1', E: '1' }) },
    ['heading wallet', 'A', 'B', 'C', 'D', '+1'],
  ],
  [
    'all investments, and a link to DeFi',
    { wallet: holding({}, '0'), defi: holding(seven) },
    ['heading wallet', 'emptyWallet', 'heading defi', ...Object.keys(seven), 'defiLink'],
  ],
  [
    'an offer of DeFi to customers without investments',
    { wallet: holding({ A: '1' }), defi: holding({}, '0') },
    ['heading wallet', 'A', 'heading defi', 'defiOffer'],
  ],
  [
    'an error for each account that could not be loaded',
    { wallet: account({}, '0', false), defi: account({}, '', false) },
    ['failure wallet', 'failure defi'],
  ],
])('the rows of the wallet screen: %s', (_what, accounts, rows) => {
  expect(listed(accounts)).toEqual(rows);
});

test('an expanded wallet lists everything', () => {
  expect(listed({ wallet: holding(seven) }, true)).toEqual(['heading wallet', ...Object.keys(seven), 'less']);
});
