import '../testing/mexico';
import {
  type AccountTransaction,
  adaptTransaction,
  hasTwin,
  isBait,
  mergeHistory,
  settled,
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
  ['a coin that came in', {}, 'received', '1.5 ETH'],
  ['a coin that went out', { from: me, to: other }, 'sent', '1.5 ETH'],
  ['one that I sent to myself', { from: me, to: me }, 'sent', '1.5 ETH'],
  ['one that is under way', { status: 'pending' }, 'pending', '1.5 ETH'],
  ['one of which nobody knows how it stands', { status: 'queued' }, 'pending', '1.5 ETH'],
  ['one that has failed', { status: 'failed' }, 'failed', '1.5 ETH'],
  ['the least that there is', { value: '1' }, 'received', '<0.00001 ETH'],
  [
    'a token',
    { from: other, to: contract, tokenTransfers: [{ ...token, direction: 'send' }] },
    'sent',
    '1,234.5 USDC',
  ],
  [
    'a token that has no smaller units',
    { tokenTransfers: [{ ...token, value: '5', tokenDecimal: 0 }] },
    'received',
    '5 USDC',
  ],
  ['a token without a name', { tokenTransfers: [{ ...token, tokenSymbol: '' }] }, 'received', '-'],
  ['a collectible', { tokenTransfers: [{ ...token, type: 'NFT Transfer' }] }, 'traded', 'NFT'],
  [
    'a collectible under way, known by its method alone',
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
])('shows a transaction from a block with the status %s as %s', (status, state) => {
  expect(adaptTransaction(settled(transaction({ status })), ethereum, me).status.state).toBe(state);
});

it('puts pending transactions first, and removes duplicates', () => {
  const [one, two, three] = ['0x1', '0x2', '0x3'].map((hash) => transaction({ hash }));
  if (!one || !two || !three) throw new Error();
  expect(mergeHistory([one, two], [two, three]).map(({ hash }) => hash)).toEqual(['0x1', '0x2', '0x3']);
});

it.each([
  ['nothing, sent by others', { value: '0' }, true],
  [
    'nothing, which a contract has moved in my name',
    { to: contract, value: '0', tokenTransfers: [{ ...token, value: '0' }] },
    true,
  ],
  ['nothing, sent by me', { from: me, to: other, value: '0' }, false],
  ['the least that there is', { value: '1' }, false],
  ['a token', { to: contract, value: '0', tokenTransfers: [token] }, false],
  [
    'a collectible',
    { to: contract, value: '0', tokenTransfers: [{ ...token, type: 'NFT Transfer' }] },
    false,
  ],
  ["a contract's answer to others, which may have paid me", { to: contract, value: '0' }, false],
])('checks for address poisoning: %s', (_what, more, expected) => {
  expect(isBait(transaction(more), me)).toBe(expected);
});

it('finds an address that looks like another one when lists shorten both', () => {
  const known = [transaction({ from: me, to: '0xAB00000000000000000000000000000000000cDe' })];
  expect(hasTwin('0xab11111111111111111111111111111111111cde', known)).toBe(true);
  expect(hasTwin('0xab00000000000000000000000000000000000cde', known)).toBe(false);
  expect(hasTwin('0xac11111111111111111111111111111111111cde', known)).toBe(false);
});
