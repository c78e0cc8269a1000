import { useSelector } from 'react-redux';
import { resources } from '@/money/resources/resources';
import { useResources } from '@/money/resources/useResources';
import {
  balanceDataSelector,
  balanceSelectedCurrencySelector,
  currenciesSelector,
  ratesDataSelector,
} from '@/store/selectors';
import { isBalanceEnough, sortPayBalances } from './payModel';

/** Returns the balances that can pay, and whether one of them is enough for an amount. */
export function usePayBalances() {
  const { state, retry } = useResources(resources.balances, resources.rates, resources.currencies);
  const localCurrency = useSelector(balanceSelectedCurrencySelector);
  const valuation = { currency: localCurrency, rates: useSelector(ratesDataSelector) };
  const balances = sortPayBalances({
    balances: useSelector(balanceDataSelector),
    currencies: useSelector(currenciesSelector),
    valuation,
  });
  return {
    state,
    retry,
    balances,
    localCurrency,
    /** Also true while the balances are unknown, because the confirmation screen checks again. */
    isBalanceEnough: (amount: number, currency: string) =>
      state !== 'success' || isBalanceEnough(amount, currency, balances, valuation),
  };
}
