import { holds } from '@/lib/core/strings';
import type { CurrencyInfo, OfferedAction } from '@/store/slices/currencies';
import type { CurrencyPairInfo } from '@/store/slices/pairs';

/** Whether one of the operations is open for a currency or a pair, through a gateway when one is named. */
export const isOpenFor = (
  offered: readonly OfferedAction[],
  operations: readonly string[],
  gateway?: string,
): boolean =>
  offered.some(
    ({ action, enabled, included_gateways }) =>
      enabled && operations.includes(action) && (!gateway || included_gateways.includes(gateway)),
  );

export interface Trade {
  /** "BUY" or "SELL". */
  action: string;
  /** What it is paid in: the customer's own money. */
  money?: string;
  gateway?: string;
}

/** The currencies that can be traded against a money, in the server's order. */
export function tradedCurrencies(
  currencies: readonly CurrencyInfo[],
  pairs: readonly CurrencyPairInfo[],
  { action, money, gateway }: Trade,
): CurrencyInfo[] {
  const open = pairs.filter(({ quote, actions }) => quote === money && isOpenFor(actions, [action], gateway));
  const bases = new Set(open.map(({ base }) => base));
  return currencies.filter(({ ticker }) => bases.has(ticker));
}

/** People know a currency by its name or by its ticker, or by a piece of one. */
export const isFoundBy = (search: string, { ticker, name }: Pick<CurrencyInfo, 'ticker' | 'name'>): boolean =>
  [ticker, name].some((text) => holds(text, search));
