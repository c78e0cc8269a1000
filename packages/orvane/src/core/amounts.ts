import Decimal from 'decimal.js';

/**
 * A copy of the `Decimal` class with enough digits for every token amount. The settings of `Decimal` itself
 * stay as they are, since other code uses them.
 */
export const Exact = Decimal.clone({ precision: 100, toExpNeg: -100, toExpPos: 100 });

/**
 * Converts smallest units into whole tokens: "1500000" of a token with 6 decimals is "1.5". Returns plain
 * digits, which can be calculated with.
 */
export const getBalanceTokenFormatted = (baseUnits: string | number, decimals: number): string =>
  new Exact(baseUnits).div(new Exact(10).pow(decimals)).toString();

/** Converts whole tokens into smallest units. Digits beyond the token's decimals are cut off. */
export const getBaseUnits = (amount: string, decimals: number): string =>
  new Exact(amount).times(new Exact(10).pow(decimals)).trunc().toFixed(0);

/** Returns an amount of dollars as plain digits. */
export const getPriceTokenFormatted = (usd: string | number): string => new Exact(usd).toString();

/** Returns the value of an amount in dollars, with two decimals. `price` is that of one whole token. */
export const getTotalAmountTokenInUsd = (baseUnits: string, decimals: number, price: string): string =>
  new Exact(getBalanceTokenFormatted(baseUnits, decimals)).times(price).toFixed(2);

/**
 * Whether a typed text is an amount above zero. Checks for a digit first, because `Exact` throws for a lone
 * ".", which is what the field contains while the customer begins to type ".5".
 */
export const isPositiveAmount = (text: string): boolean => /\d/.test(text) && new Exact(text).gt(0);
