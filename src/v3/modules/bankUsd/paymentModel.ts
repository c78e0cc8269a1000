import { toDecimal } from '@zelto/core-library';
import type { BalanceEntry } from '@/store/slices/balance';
import type { CurrencyInfo } from '@/store/slices/currencies';

/** A balance that can pay for the opening of the US dollar account. */
export interface PaymentCurrencyOption {
  label: string;
  ticker: string;
  raw: { availableBalance: BalanceEntry; currencyData?: CurrencyInfo };
}

/** Returns the currencies that the offer accepts and the customer has, in the offer's order. */
export function getAvailableCurrencies(
  offered: readonly string[],
  balances: readonly BalanceEntry[],
  currencies: readonly CurrencyInfo[],
): PaymentCurrencyOption[] {
  return offered.flatMap((ticker) => {
    const availableBalance = balances.find(({ currency }) => currency === ticker);
    if (!availableBalance || !toDecimal(availableBalance.amount).gt(0)) return [];
    const currencyData = currencies.find((currency) => currency.ticker === ticker);
    return [{ label: currencyData?.name ?? ticker, ticker, raw: { availableBalance, currencyData } }];
  });
}
