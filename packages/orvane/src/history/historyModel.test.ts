import '../testing/mexico';
import {
  type AccountTransaction,
  adaptTransaction,
  hasLookalike,
  isAddressPoisoning,
  markAsMined,
  mergeHistory,
} from './historyModel';

const me = '0xAbC0000000000000000000000000000000000001';
const other = '0x0000000000000000000000000000000000000002';
const ethereum = { symbol: 'ETH', decimals: 18 };

const transaction = (more: Partial<AccountTransaction>): AccountTransaction => ({
  hash: '0x1',
  from: other,
  to: me.toLowerCase(),
  value: '1500000000000000000',
  gasPrice: '15000000000',
  timestamp: '1720008307',
  status: 'mined',
  ...more,
});
const contract = '0x0000000000000000000000000000000000000003';
const token = { type: 'ERC20 Transfer', value: '1234500000', tokenDecimal: 6, tokenSymbol: 'USDC' };

it.each([
  ['received coins', {}, 'received', '1.5 ETH'],
  ['sent coins', { from: me, to: other }, 'sent', '1.5 ETH'],
  ['coins that the customer has sent to themselves', { from: me, to: me }, 'sent', '1.5 ETH'],
  ['a pending transaction', { status: 'pending' }, 'pending', '1.5 ETH'],
  ['a transaction with an unknown status', { status: 'queued' }, 'pending', '1.5 ETH'],
  ['a failed transaction', { status: 'failed' }, 'failed', '1.5 ETH'],
  ['the smallest possible amount', { value: '1' }, 'received', '<0.00001 ETH'],
  [
    'a token',
    { from: other, to: contract, tokenTransfers: [{ ...token, direction: 'send' }] },
    'sent',
    '1,234.5 USDC',
  ],
  [
    'a token without decimals',
    { tokenTransfers: [{ ...token, value: '5', tokenDecimal: 0 }] },
    'received',
    '5 USDC',
  ],
  ['a token without a symbol', { tokenTransfers: [{ ...token, tokenSymbol: '' }] }, 'received', '-'],
  ['an NFT', { tokenTransfers: [{ ...token, type: 'NFT Transfer' }] }, 'traded', 'NFT'],
  [
    'a pending transfer of an NFT, known only by its method',
    { interaction: 'transferFrom(address,address,uint256)', tokenTransfers: [], status: 'pending' },
    'pending',
    'NFT',
  ],
])('describes %s', (_what, more, state, amount) => {
  const row = adaptTransaction(transaction(more), ethereum, me);
  expect([row.status.state, row.balance.amount]).toEqual([state, amount]);
  // Lists show fewer digits, but never 0 for an amount above 0.
  expect(row.balance.short ?? amount).toBe(amount);
  expect(row.gasPrice).toBe('15.0 GWEI');
});

it.each(['pending', 'failed'])('keeps the direction of a sent transaction that is %s', (status) => {
  const { direction } = adaptTransaction(transaction({ from: me, to: other, status }), ethereum, me).status;
  expect(direction).toBe('sent');
});

it.each([
  [undefined, 'received'],
  ['1', 'received'],
  ['0x0', 'failed'],
  ['pending', 'pending'],
])('shows an entry of the list of mined transactions with the status %s as %s', (status, state) => {
  expect(adaptTransaction(markAsMined(transaction({ status })), ethereum, me).status.state).toBe(state);
});

it('puts pending transactions first, and removes duplicates', () => {
  const [one, two, three] = ['0x1', '0x2', '0x3'].map((hash) => transaction({ hash }));
  if (!one || !two || !three) throw new Error();
  expect(mergeHistory([one, two], [two, three]).map(({ hash }) => hash)).toEqual(['0x1', '0x2', '0x3']);
});

it.each([
  ['a transfer of 0 by a stranger', { value: '0' }, true],
  [
    "a token transfer of 0 in the customer's name, made by a contract",
    { to: contract, value: '0', tokenTransfers: [{ ...token, value: '0' }] },
    true,
  ],
  ['a transfer of 0 by the customer', { from: me, to: other, value: '0' }, false],
  ['the smallest possible amount', { value: '1' }, false],
  ['a received token', { to: contract, value: '0', tokenTransfers: [token] }, false],
  [
    'a received NFT',
    { to: contract, value: '0', tokenTransfers: [{ ...token, type: 'NFT Transfer' }] },
    false,
  ],
  ["a stranger's call of a contract, which may have paid the customer", { to: contract, value: '0' }, false],
])('checks for address poisoning: %s', (_what, more, expected) => {
  expect(isAddressPoisoning(transaction(more), me)).toBe(expected);
});

it('recognises two addresses that look the same once they are shortened', () => {
  const known = [transaction({ from: me, to: '0xAB00000000000000000000000000000000000cDe' })];
  expect(hasLookalike('0xab11111111111111111111111111111111111cde', known)).toBe(true);
  expect(hasLookalike('0xab00000000000000000000000000000000000cde', known)).toBe(false);
  expect(hasLookalike('0xac11111111111111111111111111111111111cde', known)).toBe(false);
});
