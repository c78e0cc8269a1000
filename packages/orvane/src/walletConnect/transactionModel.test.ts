import '../testing/mexico';
import type { WalletToken } from '../core/balances';
import { encodeApprove, encodeTransfer } from '../transactions/tokenCalls';
import { describeDappTransaction, lacksCoins } from './transactionModel';

const contract = '0xA0b86991c6218b36c1d19D4a2e9Eb0cE3606eB48';
const dollars = {
  addressContract: contract,
  symbol: 'USDC',
  decimals: 6,
  isNative: false,
  balance: { amount: '2000000000', symbol: 'USDC', amountFormated: '2000' },
  price: { amount: '1998', currency: 'USD' },
} as WalletToken;
const known = { tokens: [dollars], network: { symbol: 'ETH', decimals: 18 }, price: '2000' };
const recipient = '0x5aAeb6053F3E94C9b9A09f33669435E7Ef1BeAed';
const transfer = encodeTransfer(recipient, '1500490000');
const shout = (data: string) => `0x${data.slice(2).toUpperCase()}`;
const stranger = '0xfB6916095ca1df60bB79Ce92cE3Ea74c37c5d359';
const LEAST = '0.000000000000000001';
const allow = (amount: bigint) => encodeApprove(recipient, String(amount));
const word = (value: string) => value.slice(2).toLowerCase().padStart(64, '0');
const wholeCollection = (isApproved: string) => `0xa22cb465${word(recipient)}${word(isApproved)}`;
const ownCollectible = `0x42842e0e${word(recipient)}${word(recipient)}${word('0x5')}`;
const asked = { to: contract.toLowerCase(), value: '0', data: '0x' };

test.each([
  ['sends coins', { value: '55000000000000001' }, 'sending', '0.055000000000000001 ETH', asked.to, true],
  ['sends a token', { data: transfer }, 'sending', '1,500.49 USDC', recipient, true],
  [
    'sends a token, with its data in capital letters',
    { data: shout(transfer) },
    'sending',
    '1,500.49 USDC',
    recipient,
    true,
  ],
  ['sets a spending limit', { data: allow(5_000_000n) }, 'allowance_title', '5 USDC', recipient, true],
  [
    'sets an unlimited spending limit',
    { data: allow(2n ** 256n - 1n) },
    'whole_token',
    '∞ USDC',
    recipient,
    true,
  ],
  ['sends an unknown token', { to: stranger, data: transfer }, 'sending', '', recipient, false],
  [
    'gives access to a whole NFT collection',
    { to: stranger, data: wholeCollection('0x1') },
    'whole_collection',
    '',
    recipient,
    true,
  ],
  [
    'takes back the access to an NFT collection',
    { data: wholeCollection('0x0') },
    'collection_revoked',
    '',
    recipient,
    true,
  ],
  ['calls an unknown function', { data: '0xdeadbeef' }, undefined, '', asked.to, false],
  [
    'sends coins to an unknown function',
    { value: '1', data: '0xdeadbeef' },
    'sending',
    `${LEAST} ETH`,
    asked.to,
    false,
  ],
  ['creates a contract', { to: undefined, data: '0x6080' }, undefined, '', undefined, false],
])('describes a transaction that %s', (_, transaction, title, amount, to, isExplained) => {
  const moved = describeDappTransaction({ ...asked, ...transaction }, known);
  expect(moved.titleKey?.replace(/^orvane_mobile_(wc_)?/, '')).toBe(title);
  expect([moved.txNativeValue, moved.recipient, moved.isExplained]).toEqual([amount, to, isExplained]);
});

test.each([
  ['a spending limit', allow(5_000_000n), '5 USDC'],
  ['the access to an NFT collection', wholeCollection('0x1'), ''],
  ['the end of the access to an NFT collection', wholeCollection('0x0'), ''],
  ['an NFT that is sent to its own owner', ownCollectible, 'NFT 5'],
])(
  'shows the coins that are sent along with %s, and marks the transaction as unexplained',
  (_, data, amount) => {
    const { txNativeValue, coins, isExplained } = describeDappTransaction(
      { ...asked, value: '1', data },
      known,
    );
    expect([txNativeValue, coins, isExplained]).toEqual([amount, `${LEAST} ETH`, false]);
    expect(describeDappTransaction({ ...asked, data }, known)).toMatchObject({
      coins: undefined,
      isExplained: true,
    });
  },
);

test('gives the value in dollars if the price is known', () => {
  const worth = [{ value: '1000000000000000000' }, { data: transfer }, { data: allow(2n ** 256n - 1n) }].map(
    (transaction) => describeDappTransaction({ ...asked, ...transaction }, known).txUsdValue,
  );
  expect(worth).toEqual(['2,000.00 USD', '1,498.99 USD', '']);
});

test('requires enough coins for the amount and the fee', () => {
  const transaction = { ...asked, value: '100' };
  expect(['109', '110', undefined].map((coins) => lacksCoins(transaction, coins, '10'))).toEqual([
    true,
    false,
    false,
  ]);
});
