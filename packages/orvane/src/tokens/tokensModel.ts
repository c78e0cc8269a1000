import { Exact } from '../core/amounts';
import type { WalletToken } from '../core/balances';

const PRICE_DECIMALS = 8;

/** Returns the price of one token in dollars, or an empty text if it isn't known. */
export function unitPrice({ price, totalValue, balance }: WalletToken): string {
  if (Number.isNaN(Number(totalValue.amount)) || new Exact(balance.amountFormated).isZero()) return '';
  return new Exact(price.amount).div(balance.amountFormated).toFixed(PRICE_DECIMALS);
}

/**
 * Returns the value of all tokens in dollars, or an empty text if only tokens without a known price could be
 * worth something. Possible spam isn't counted: its price is often made up.
 */
export function totalValue(tokens: readonly WalletToken[]): string {
  const counted = tokens.filter(({ possibleSpam }) => !possibleSpam);
  const priced = counted.filter((token) => !Number.isNaN(Number(token.totalValue.amount)));
  const sum = priced.reduce((total, token) => total.plus(token.totalValue.amount), new Exact(0));
  return sum.isZero() && priced.length < counted.length ? '' : sum.toDecimalPlaces(2).toString();
}

/** Splits items by whether their exact symbol is listed. Tokens with the same symbol are hidden together. */
export function filterArray<Item extends { symbol: string }>(
  items: readonly Item[],
  symbols: readonly string[],
) {
  const isNamed = ({ symbol }: Item) => symbols.includes(symbol);
  return { matches: items.filter(isNamed), rest: items.filter((item) => !isNamed(item)) };
}

/** Returns the hidden symbols after the customer has pressed "hide" or "show" for one. */
export const toggleHidden = (hidden: readonly string[], symbol: string): string[] =>
  hidden.includes(symbol) ? hidden.filter((other) => other !== symbol) : [...hidden, symbol];
