import { containsText } from '@/lib/core/strings';
import type { CurrencyInfo, OfferedAction } from '@/store/slices/currencies';
import type { CurrencyPairInfo } from '@/store/slices/pairs';

/** Whether one of the operations is enabled for a currency or a pair, through any or the given gateway. */
export const hasEnabledAction = (
  offeredActions: readonly OfferedAction[],
  operations: readonly string[],
  gateway?: string,
): boolean =>
  offeredActions.some(
    ({ action, enabled, included_gateways }) =>
      enabled && operations.includes(action) && (!gateway || included_gateways.includes(gateway)),
  );

export interface Trade {
  /** "BUY" or "SELL". */
  action: string;
  /** The customer's local currency, in which the trade is paid. */
  money?: string;
  gateway?: string;
}

/** Returns the currencies that can be traded for `money`, in the back end's order. */
export function getTradedCurrencies(
  currencies: readonly CurrencyInfo[],
  pairs: readonly CurrencyPairInfo[],
  { action, money, gateway }: Trade,
): CurrencyInfo[] {
  const tradedPairs = pairs.filter(
    ({ quote, actions }) => quote === money && hasEnabledAction(actions, [action], gateway),
  );
  const tradedTickers = new Set(tradedPairs.map(({ base }) => base));
  return currencies.filter(({ ticker }) => tradedTickers.has(ticker));
}

/** Whether the search text is part of a currency's name or ticker. */
export const matchesSearch = (
  search: string,
  { ticker, name }: Pick<CurrencyInfo, 'ticker' | 'name'>,
): boolean => [ticker, name].some((text) => containsText(text, search));
