import '../testing/mexico';
import type { WalletToken } from '../core/balances';
import {
  canBeSwapped,
  describeQuote,
  findByAddress,
  getPartialValue,
  getSpendable,
  getTokenAddress,
  getWrappedAddress,
  NATIVE_ADDRESS,
  pick,
  type SwapListToken,
  toSwapToken,
} from './swapModel';

const held = (symbol: string, addressContract: string | undefined): WalletToken => ({
  name: symbol,
  symbol,
  addressContract,
  logo: {},
  decimals: 6,
  isNative: addressContract === undefined,
  chain_id: '1',
  balance: { amount: '4000000', symbol, amountFormated: '4' },
  price: { amount: '10', currency: 'USD' },
  totalValue: { amount: '10.00', currency: 'USD' },
  possibleSpam: false,
});

test('tells tokens with the same symbol apart by their contracts, in upper or lower case', () => {
  const [bridged, native] = [held('USDC', '0xAAAA'), held('USDC', '0xBBBB')];
  expect(findByAddress([bridged, native], '0xbbbb', getTokenAddress)).toBe(native);
  const list: SwapListToken[] = [{ symbol: 'USDC', name: 'USD Coin', address: '0xbbbb', decimals: 6 }];
  expect(toSwapToken(native, list)).toBe(list[0]);
  expect(toSwapToken(bridged, list)).toMatchObject({ address: '0xAAAA', decimals: 6 });
});

test('exchanges the two tokens if the one to receive is chosen as the one to give', () => {
  const choice = { chainId: '1', from: '0xAAAA', to: '0xBBBB' };
  expect(pick(choice, 'from', '0xbbbb')).toEqual({ chainId: '1', from: '0xbbbb', to: '0xAAAA' });
  expect(pick(choice, 'from', '0xCCCC')).toEqual({ chainId: '1', from: '0xCCCC', to: '0xBBBB' });
  // A native coin is converted into its wrapped token before the swap.
  const toWrapped = { ...choice, to: getWrappedAddress('1') };
  expect(pick(toWrapped, 'from', NATIVE_ADDRESS).to).toBe('0xAAAA');
});

test('offers the whole balance of a token, but for a native coin the balance minus the fees', () => {
  expect(getSpendable(held('ETH', undefined), '1000000')).toEqual({ offered: '2000000', most: '2500000' });
  expect(getSpendable(held('ETH', undefined), '3000000').offered).toBe('0');
  expect(getSpendable(held('UNI', '0xA'), '1000000').offered).toBe('4000000');
});

test('excludes BNB, and native coins without a wrapped token', () => {
  const tokens = [held('BNB', undefined), held('ETH', undefined), held('UNI', '0xA')];
  const on = (chainId: string) => tokens.filter(canBeSwapped(chainId)).map(({ symbol }) => symbol);
  expect(on('1')).toEqual(['ETH', 'UNI']);
  expect(on('10')).toEqual(['UNI']);
});

test('calculates the value of a part of a balance, or undefined if the whole value is unknown', () => {
  expect(getPartialValue('1', held('USDC', '0xA'))).toBe('2.50');
  expect(getPartialValue('1', { ...held('X', '0xA'), totalValue: { amount: 'N/A', currency: '' } })).toBe(
    undefined,
  );
});

test('describes a quote in tokens, even if the amounts are very small', () => {
  const quote = {
    presets: { fast: { tokenFee: '700' } },
    prices: { usd: { fromToken: '1', toToken: '64000' } },
    toTokenAmount: '50000',
  };
  const btc: SwapListToken = { symbol: 'WBTC', name: 'Bitcoin', address: '0x1', decimals: 8 };
  expect(describeQuote({ quote }, 'USDC', btc)).toEqual({
    fromTokenPrice: '1 USDC = 0.00001562 WBTC',
    networkCommission: '0.000007 WBTC',
    toTokenAmount: '0.0005',
    received: '0.0005',
    worth: '32.00',
  });
});
