import { toDecimal } from '@zelto/core-library';
import type { NamedPair } from '@/money/market/market';

/** Which pairs the customer wants to see. */
export const VisualMode = { NEWS: 'news', VOLUME: 'volume', FAVORITE: 'favorite' } as const;
export type VisualMode = (typeof VisualMode)[keyof typeof VisualMode];

const MAX_VISIBLE = 3;

interface Market {
  favorites: readonly string[];
  /** Returns a number that is higher for newer currencies. */
  orderOf: (currency: string) => number;
}

/** Returns the first pairs of a mode: the most traded, the newest, or the favorites. */
export function filteredPairs(
  summary: readonly NamedPair[],
  mode: VisualMode,
  { favorites, orderOf }: Market,
): NamedPair[] {
  const volumeOf = ({ usd_volume }: NamedPair) => toDecimal(usd_volume).toNumber() || 0;
  const orders: Record<VisualMode, () => NamedPair[]> = {
    volume: () => [...summary].sort((one, other) => volumeOf(other) - volumeOf(one)),
    news: () => [...summary].sort((one, other) => orderOf(other.base) - orderOf(one.base)),
    favorite: () => summary.filter(({ pair }) => favorites.includes(pair.code)),
  };
  return orders[mode]().slice(0, MAX_VISIBLE);
}
