import { toDecimal } from '@zelto/core-library';
import type { PairSummaryResponse } from '@/money/market/market';

/** Which pairs the customer wants to see. */
export const VisualMode = { NEWS: 'news', VOLUME: 'volume', FAVORITE: 'favorite' } as const;
export type VisualMode = (typeof VisualMode)[keyof typeof VisualMode];

const MAX_VISIBLE = 3;

interface PairsOptions {
  /** The mode that sorts the pairs. The favorites keep the order of the mode before them. */
  order: VisualMode;
  /** If given, only these pairs are returned. */
  favorites?: readonly string[];
  /** Returns a number that is higher for newer currencies. */
  getListingOrder: (currency: string) => number;
}

const getVolume = ({ usd_volume }: PairSummaryResponse) => toDecimal(usd_volume).toNumber() || 0;

/** Returns the first pairs of a mode: the most traded, the newest, or the favorites. */
export function filteredPairs(
  summary: readonly PairSummaryResponse[],
  { order, favorites, getListingOrder }: PairsOptions,
): PairSummaryResponse[] {
  const getRank =
    order === VisualMode.NEWS ? ({ base }: PairSummaryResponse) => getListingOrder(base) : getVolume;
  return summary
    .filter(({ pair }) => !favorites || favorites.includes(pair.code))
    .sort((a, b) => getRank(b) - getRank(a))
    .slice(0, MAX_VISIBLE);
}
