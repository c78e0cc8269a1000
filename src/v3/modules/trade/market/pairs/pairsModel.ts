import { toDecimal } from '@zelto/core-library';
import type { PairSummary } from '@/store/slices/zeltoTrade';

export const FAVORITE_CODE = 'favorites';
/** Every pair. */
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

/** Any of the words is enough, so that "btc eth" finds both. Names count from their start: there is an "eth" in Tether too. */
function isFound({ pair: { base, quote } }: PairSummary, search: string): boolean {
  if (!search) return true;
  const codes = `${base.code}${quote.code}`.toLowerCase();
  const names = ` ${quote.name} ${base.name}`.toLowerCase();
  const words = search
    .toLowerCase()
    .split(/[^a-z]+/)
    .filter(Boolean);
  return words.some((word) => codes.includes(word) || names.includes(` ${word}`));
}

const volumeOf = ({ usd_volume }: PairSummary) => toDecimal(usd_volume).toNumber() || 0;

/** What the customer wants to see, the most traded pairs first. */
export const pairsToShow = (pairs: readonly PairSummary[], filter: PairsFilter): PairSummary[] =>
  pairs
    .filter((pair) => isInCategory(pair, filter) && isFound(pair, filter.search))
    .sort((one, other) => volumeOf(other) - volumeOf(one));

/** The last prices by topic. The same ones when none has changed. */
export function takeTicks(
  prices: ReadonlyMap<string, number>,
  ticks: ReadonlyMap<string, number>,
): ReadonlyMap<string, number> {
  const hasNews = [...ticks].some(([topic, last]) => prices.get(topic) !== last);
  return hasNews ? new Map([...prices, ...ticks]) : prices;
}
