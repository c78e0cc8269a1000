import { useSelector } from 'react-redux';
import { useBalancesLoad } from '@/money/balances/useBalanceOf';
import { useCurrencies } from '@/money/currencies/useCurrencies';
import { usePricesLoad } from '@/money/prices/usePrice';
import {
  balanceDataSelector,
  balanceSelectedCurrencySelector,
  currenciesSelector,
  ratesDataSelector,
} from '@/store/selectors';
import { isBalanceEnough, orderPayBalances } from './payModel';

/** What the customer can pay with, and whether any of it is enough. */
export function usePayBalances() {
  useCurrencies();
  usePricesLoad();
  const { isKnown, isLoading, retry } = useBalancesLoad();
  const localCurrency = useSelector(balanceSelectedCurrencySelector);
  const valuation = { currency: localCurrency, rates: useSelector(ratesDataSelector) };
  const balances = orderPayBalances({
    balances: useSelector(balanceDataSelector),
    currencies: useSelector(currenciesSelector),
    valuation,
  });
  return {
    isLoading,
    hasFailed: !isKnown && !isLoading,
    retry,
    balances,
    localCurrency,
    /** What isn't known yet is no reason to turn a payment away: its confirmation looks again. */
    isBalanceEnough: (amount: number, currency: string) =>
      !isKnown || isBalanceEnough(amount, currency, balances, valuation),
  };
}
