import { toDecimal } from '@zelto/core-library';
import type { PairSummary } from '@/store/slices/zeltoTrade';

export const FAVORITE_CODE = 'favorites';
/** The category that contains every pair. */
export const CRIPTOCURRENCY_CODE = 'criptomoedas';
export const PROMOTIONAL_CODE = 'promotional';

export interface PairsFilter {
  /** One of the codes above, or a category of the market. */
  category: string;
  search: string;
  /** Pair codes. */
  favorites: readonly string[];
  promotions: readonly string[];
}

function isInCategory({ pair }: PairSummary, { category, favorites, promotions }: PairsFilter): boolean {
  if (category === CRIPTOCURRENCY_CODE) return true;
  if (category === FAVORITE_CODE) return favorites.includes(pair.code);
  if (category === PROMOTIONAL_CODE) return promotions.includes(pair.code);
  return pair.base.categories.includes(category);
}

/** Returns whether a pair matches the search. One word is enough, so that "btc eth" finds both coins. */
function isFound({ pair: { base, quote } }: PairSummary, search: string): boolean {
  if (!search) return true;
  const codes = `${base.code}${quote.code}`.toLowerCase();
  const names = `${quote.name}${base.name}`.toLowerCase();
  const words = search
    .toLowerCase()
    .split(/[^a-z]+/)
    .filter(Boolean);
  return words.some((word) => codes.includes(word) || names.includes(word));
}

const getVolume = ({ usd_volume }: PairSummary) => toDecimal(usd_volume).toNumber() || 0;

/** Returns the pairs that match category and search, those with the largest volume first. */
export const getVisiblePairs = (pairs: readonly PairSummary[], filter: PairsFilter): PairSummary[] =>
  pairs
    .filter((pair) => isInCategory(pair, filter) && isFound(pair, filter.search))
    .map((pair) => ({ pair, volume: getVolume(pair) }))
    .sort((a, b) => b.volume - a.volume)
    .map(({ pair }) => pair);

/** Adds new prices by topic. Returns the same map if none has changed, so that nothing renders again. */
export function mergePrices(
  prices: ReadonlyMap<string, number>,
  ticks: ReadonlyMap<string, number>,
): ReadonlyMap<string, number> {
  const hasChanged = [...ticks].some(([topic, price]) => prices.get(topic) !== price);
  return hasChanged ? new Map([...prices, ...ticks]) : prices;
}
