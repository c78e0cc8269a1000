import { ethereum } from '../core/networks';
import { connectHost, type WalletSettings } from '../host';
import { createEmptyCoin, getTokenRows } from './sections';

it('counts the hidden tokens, and shows them on demand below the others', () => {
  connectHost({ settings: {} as WalletSettings });
  const coin = createEmptyCoin(ethereum());
  const tokens = ['UNI', 'GIFT', 'DAI', 'GIFT'].map((symbol) => ({ ...coin, symbol, isNative: false }));
  const shown = (showsHidden: boolean) =>
    getTokenRows({ tokens, hidden: ['GIFT'], showsHidden }).map((row) =>
      row.kind === 'token' ? row.token.symbol : row.count,
    );
  expect(shown(false)).toEqual(['UNI', 'DAI', 2]);
  expect(shown(true)).toEqual(['UNI', 'DAI', 2, 'GIFT', 'GIFT']);
});
