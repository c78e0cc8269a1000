import { removeExtraDecimals } from '@/money/quotes/swapModel';

export const CurrencySwapType = { FROM: 'FROM', TO: 'TO' } as const;
export type CurrencySwapType = keyof typeof CurrencySwapType;

/** The currencies and amounts on the swap screen. Amounts are plain digits, empty while they are unknown. */
export interface SwapEntry {
  currencies: Record<CurrencySwapType, string | undefined>;
  amounts: Record<CurrencySwapType, string>;
  /** The side whose amount was typed. The other amount comes with the price. */
  typed: CurrencySwapType;
}

interface EntryParams {
  currencyFrom?: string;
  currencyTo?: string;
  amount?: string;
}

export const createSwapEntry = ({ currencyFrom, currencyTo, amount = '' }: EntryParams = {}): SwapEntry => ({
  currencies: { FROM: currencyFrom === currencyTo ? undefined : currencyFrom, TO: currencyTo },
  amounts: { FROM: amount, TO: '' },
  typed: 'FROM',
});

export const changeAmount = (entry: SwapEntry, side: CurrencySwapType, amount: string): SwapEntry => ({
  ...entry,
  typed: side,
  amounts: { FROM: '', TO: '', [side]: removeExtraDecimals(amount) },
});

/** Keeps only the typed amount. */
export const clearCalculatedAmount = (entry: SwapEntry): SwapEntry =>
  changeAmount(entry, entry.typed, entry.amounts[entry.typed]);

/** Sets the currency of a side. The other amount is cleared, because it was calculated for the previous pair. */
export const changeCurrency = (entry: SwapEntry, side: CurrencySwapType, ticker: string): SwapEntry => ({
  ...clearCalculatedAmount(entry),
  currencies: { ...entry.currencies, [side]: ticker },
});

export const switchSides = ({ currencies, amounts, typed }: SwapEntry): SwapEntry => ({
  currencies: { FROM: currencies.TO, TO: currencies.FROM },
  amounts: { FROM: amounts.TO, TO: amounts.FROM },
  typed: typed === 'FROM' ? 'TO' : 'FROM',
});

export const clearAmounts = (entry: SwapEntry): SwapEntry => ({ ...entry, amounts: { FROM: '', TO: '' } });

/** Returns the parameters of a price request; undefined while a currency or the amount is missing. */
export function getPriceRequest({ currencies, amounts, typed }: SwapEntry) {
  const { FROM: fromCurrency, TO: toCurrency } = currencies;
  const amount = amounts[typed];
  const isPositive = Number(amount) > 0;
  if (!fromCurrency || !toCurrency || !isPositive) return undefined;
  return { amount, fromCurrency, toCurrency, amountCurrency: typed === 'FROM' ? fromCurrency : toCurrency };
}
