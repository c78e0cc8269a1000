import type { WalletToken } from '../core/balances';
import { encodeApprove, encodeTransfer } from '../transactions/tokenCalls';
import { lacksCoins, movedBy } from './transactionModel';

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
const transfer = encodeTransfer(recipient, '1500000000');
const allow = (amount: bigint) => encodeApprove(recipient, String(amount));
const asked = { to: contract.toLowerCase(), nonce: '0x', value: '0', data: '0x' };

test.each([
  ['coins', { value: '0x2386f26fc10000' }, '0.01000000 ETH', '$ 20', asked.to],
  ['a token', { data: transfer }, '1,500 USDC', '$ 1498.50', recipient],
  ['coins for a call', { value: '0x16345785d8a0000', data: transfer }, '0.1 ETH', '$ 200', asked.to],
  ['an unknown token', { to: '0x0', data: transfer }, '', '', recipient],
  ['a new contract', { to: undefined, data: '0x6080' }, '0 ETH', '$ 0', undefined],
])('what moves %s, and to whom', (_, transaction, txNativeValue, txUsdValue, to) => {
  expect(movedBy({ ...asked, ...transaction }, known)).toEqual({ txNativeValue, txUsdValue, recipient: to });
});

test('an allowance says so, and when it is for everything', () => {
  const allowed = [5_000_000n, 2n ** 256n - 1n].map((amount) =>
    movedBy({ ...asked, data: allow(amount) }, known),
  );
  expect(allowed).toEqual([
    { txNativeValue: '5 USDC', txUsdValue: '$ 5.00', recipient, isAllowance: true },
    { txNativeValue: '∞ USDC', txUsdValue: '', recipient, isAllowance: true },
  ]);
});

test('the coins have to pay for the fee too', () => {
  const transaction = { ...asked, value: '0x64' };
  expect(['109', '110', undefined].map((coins) => lacksCoins(transaction, coins, '10'))).toEqual([
    true,
    false,
    false,
  ]);
});
