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

/**
 * Returns how well a pair matches the search, 0 if not at all. One matching word is enough, so that "btc eth"
 * finds both coins. A match in the middle of a name ranks lower, because "Tether" contains "eth", too.
 */
function getMatchRank({ pair: { base, quote } }: PairSummary, search: string): number {
  if (!search) return 1;
  const codes = `${base.code}${quote.code}`.toLowerCase();
  const names = ` ${quote.name} ${base.name}`.toLowerCase();
  const words = search
    .toLowerCase()
    .split(/[^a-z]+/)
    .filter(Boolean);
  if (words.some((word) => codes.includes(word) || names.includes(` ${word}`))) return 2;
  return words.some((word) => names.includes(word)) ? 1 : 0;
}

const getVolume = ({ usd_volume }: PairSummary) => toDecimal(usd_volume).toNumber() || 0;

/** Returns the pairs that match category and search: the best matches first, then by volume. */
export const getVisiblePairs = (pairs: readonly PairSummary[], filter: PairsFilter): PairSummary[] =>
  pairs
    .filter((pair) => isInCategory(pair, filter))
    .map((pair) => ({ pair, rank: getMatchRank(pair, filter.search), volume: getVolume(pair) }))
    .filter(({ rank }) => rank > 0)
    .sort((a, b) => b.rank - a.rank || b.volume - a.volume)
    .map(({ pair }) => pair);

/** Adds new prices by topic. Returns the same map if none has changed, so that nothing renders again. */
export function mergePrices(
  prices: ReadonlyMap<string, number>,
  ticks: ReadonlyMap<string, number>,
): ReadonlyMap<string, number> {
  const hasChanged = [...ticks].some(([topic, price]) => prices.get(topic) !== price);
  return hasChanged ? new Map([...prices, ...ticks]) : prices;
}
