import { toDecimal } from '@zelto/core-library';
import type { NamedPair } from '@/money/market/market';

/** Which pairs the customer wants to see. */
export const VisualMode = { NEWS: 'news', VOLUME: 'volume', FAVORITE: 'favorite' } as const;
export type VisualMode = (typeof VisualMode)[keyof typeof VisualMode];

const SHOWN = 3;

interface Market {
  favorites: readonly string[];
  /** The younger a currency is, the higher its number. */
  orderOf: (currency: string) => number;
}

/** The first pairs of a mode: most traded, newest, or marked. */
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
  return orders[mode]().slice(0, SHOWN);
}
