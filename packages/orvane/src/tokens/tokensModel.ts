import { Exact } from '../core/amounts';
import type { WalletToken } from '../core/balances';

const PRICE_DECIMALS = 8;

/** Dollars for one token; empty where nobody knows. */
export function unitPrice({ price, totalValue, balance }: WalletToken): string {
  if (Number.isNaN(Number(totalValue.amount)) || new Exact(balance.amountFormated).isZero()) return '';
  return new Exact(price.amount).div(balance.amountFormated).toFixed(PRICE_DECIMALS);
}

/** The worth of all tokens in dollars. Possible spam isn't counted: its price is often made up. */
export const totalValue = (tokens: readonly WalletToken[]): string =>
  tokens
    .filter((token) => !token.possibleSpam && !Number.isNaN(Number(token.totalValue.amount)))
    .reduce((sum, token) => sum.plus(token.totalValue.amount), new Exact(0))
    .toDecimalPlaces(2)
    .toString();

/** Symbols are compared as they are written: all tokens of one symbol are hidden together. */
export function filterArray<Item extends { symbol: string }>(
  items: readonly Item[],
  symbols: readonly string[],
) {
  const isNamed = ({ symbol }: Item) => symbols.includes(symbol);
  return { matches: items.filter(isNamed), rest: items.filter((item) => !isNamed(item)) };
}

/** The hidden symbols after one more press on "hide" or "show". */
export const toggleHidden = (hidden: readonly string[], symbol: string): string[] =>
  hidden.includes(symbol) ? hidden.filter((other) => other !== symbol) : [...hidden, symbol];
