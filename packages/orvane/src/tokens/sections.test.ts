import { ethereum } from '../core/networks';
import { connectHost, type WalletSettings } from '../host';
import { emptyCoin, tokenRows } from './sections';

it('counts the hidden tokens, and shows them on demand below the others', () => {
  connectHost({ settings: {} as WalletSettings });
  const coin = emptyCoin(ethereum());
  const tokens = ['UNI', 'GIFT', 'DAI', 'GIFT'].map((symbol) => ({ ...coin, symbol, isNative: false }));
  const shown = (showsHidden: boolean) =>
    tokenRows({ tokens, hidden: ['GIFT'], showsHidden, first: coin }).map((row) =>
      row.kind === 'token' ? row.token.symbol : row.count,
    );
  expect(shown(false)).toEqual(['ETH', 'UNI', 'DAI', 2]);
  expect(shown(true)).toEqual(['ETH', 'UNI', 'DAI', 2, 'GIFT', 'GIFT']);
});
