import type { WalletToken } from '../core/balances';
import { encodeTransfer } from '../transactions/tokenCalls';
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
const transfer = encodeTransfer('0x5aAeb6053F3E94C9b9A09f33669435E7Ef1BeAed', '1500000000');
const asked = { to: contract.toLowerCase(), nonce: '0x', value: '0', data: '0x' };

test.each([
  ['coins', { ...asked, value: '0x2386f26fc10000' }, '0.01000000 ETH', '$ 20'],
  ['a token', { ...asked, data: transfer }, '1,500 USDC', '$ 1498.50'],
  ['coins for a call', { ...asked, value: '0x16345785d8a0000', data: transfer }, '0.1 ETH', '$ 200'],
  ['an unknown token', { ...asked, to: '0x0', data: transfer }, '', ''],
])('what moves %s', (_, transaction, txNativeValue, txUsdValue) => {
  expect(movedBy(transaction, known)).toEqual({ txNativeValue, txUsdValue });
});

test('the coins have to pay for the fee too', () => {
  const transaction = { ...asked, value: '0x64' };
  expect(['109', '110', undefined].map((coins) => lacksCoins(transaction, coins, '10'))).toEqual([
    true,
    false,
    false,
  ]);
});
