import type { PairSummary } from '@/store/slices/zeltoTrade';
import { getVisiblePairs, mergePrices, type PairsFilter } from './pairsModel';

const pair = (base: string, name: string, usd_volume: string | number, categories: string[] = []) =>
  ({
    base,
    quote: 'USDT',
    usd_volume,
    pair: {
      code: `${base}_USDT`,
      base: { code: base, name, categories },
      quote: { code: 'USDT', name: 'Tether' },
    },
  }) as unknown as PairSummary;

const pairs = [
  pair('ETH', 'Ethereum', '900.5', ['defi']),
  pair('BTC', 'Bitcoin', '1000'),
  pair('SOL', 'Solana', 90),
];
const filter: PairsFilter = {
  category: 'criptomoedas',
  search: '',
  favorites: ['SOL_USDT'],
  promotions: ['ETH_USDT'],
};

test.each<[Partial<PairsFilter>, string]>([
  [{}, 'BTC ETH SOL'],
  [{ search: 'btc-sola' }, 'BTC SOL'],
  [{ search: 'coin' }, 'BTC'],
  [{ search: 'eth' }, 'BTC ETH SOL'],
  [{ search: '123' }, ''],
  [{ category: 'favorites' }, 'SOL'],
  [{ category: 'promotional' }, 'ETH'],
  [{ category: 'defi', search: 'bitcoin' }, ''],
])('the filter %j lists the pairs of "%s"', (change, shown) => {
  expect(
    getVisiblePairs(pairs, { ...filter, ...change })
      .map(({ base }) => base)
      .join(' '),
  ).toBe(shown);
});

test('returns the same map if no price has changed', () => {
  const prices = new Map([['ticker@BTC_USDT', 5]]);
  expect(mergePrices(prices, new Map([['ticker@BTC_USDT', 5]]))).toBe(prices);
  expect([...mergePrices(prices, new Map([['ticker@ETH_USDT', 2]])).values()]).toEqual([5, 2]);
});
