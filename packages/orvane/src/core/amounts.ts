import Decimal from 'decimal.js';

/** A `Decimal` of its own, exact for every amount that a token can have. The shared one keeps its settings. */
export const Exact = Decimal.clone({ precision: 100, toExpNeg: -100, toExpPos: 100 });

/** Plain digits that can be calculated with again: "1500000" of a token with 6 decimals is "1.5". */
export const getBalanceTokenFormatted = (baseUnits: string | number, decimals: number): string =>
  new Exact(baseUnits).div(new Exact(10).pow(decimals)).toString();

/** The other way round; digits beyond the token's last one are cut. */
export const getBaseUnits = (amount: string, decimals: number): string =>
  new Exact(amount).times(new Exact(10).pow(decimals)).trunc().toFixed(0);

/** Dollars in plain digits. */
export const getPriceTokenFormatted = (usd: string | number): string => new Exact(usd).toString();

/** What an amount is worth, in dollars with two decimals, from the price of one. */
export const getTotalAmountTokenInUsd = (baseUnits: string, decimals: number, price: string): string =>
  new Exact(getBalanceTokenFormatted(baseUnits, decimals)).times(price).toFixed(2);

/** Above zero. The test for a digit is for a lone ".", with which typing can begin. */
export const isAmount = (text: string): boolean => /\d/.test(text) && new Exact(text).gt(0);
