import { Exact } from '../core/amounts';
import type { WalletToken } from '../core/balances';

const PRICE_DECIMALS = 8;

/** Returns the price of one token in dollars, or an empty string if the price isn't known. */
export function unitPrice({ price, totalValue, balance }: WalletToken): string {
  if (Number.isNaN(Number(totalValue.amount)) || new Exact(balance.amountFormated).isZero()) return '';
  return new Exact(price.amount).div(balance.amountFormated).toFixed(PRICE_DECIMALS);
}

/**
 * Returns the total value of the tokens in dollars. If it is 0 but the price of some token isn't known,
 * returns an empty string, because the real total may be higher. Possible spam is left out, because its price
 * is often made up.
 */
export function totalValue(tokens: readonly WalletToken[]): string {
  const countedTokens = tokens.filter(({ possibleSpam }) => !possibleSpam);
  const pricedTokens = countedTokens.filter((token) => !Number.isNaN(Number(token.totalValue.amount)));
  const total = pricedTokens.reduce((sum, token) => sum.plus(token.totalValue.amount), new Exact(0));
  const isUnknown = total.isZero() && pricedTokens.length < countedTokens.length;
  return isUnknown ? '' : total.toDecimalPlaces(2).toString();
}

/**
 * Splits items into those whose symbol is one of `symbols` and the rest. Tokens are hidden by symbol, so
 * tokens with the same symbol are always hidden together.
 */
export function filterArray<Item extends { symbol: string }>(
  items: readonly Item[],
  symbols: readonly string[],
) {
  const isMatch = ({ symbol }: Item) => symbols.includes(symbol);
  return { matches: items.filter(isMatch), rest: items.filter((item) => !isMatch(item)) };
}

/** Adds a symbol to the hidden ones, or removes it if it is already hidden. */
export const toggleHidden = (hidden: readonly string[], symbol: string): string[] =>
  hidden.includes(symbol) ? hidden.filter((hiddenSymbol) => hiddenSymbol !== symbol) : [...hidden, symbol];
