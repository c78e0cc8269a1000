import { useSelector } from 'react-redux';
import { readings } from '@/money/readings/readings';
import { useReadings } from '@/money/readings/useReadings';
import {
  balanceDataSelector,
  balanceSelectedCurrencySelector,
  currenciesSelector,
  ratesDataSelector,
} from '@/store/selectors';
import { isBalanceEnough, orderPayBalances } from './payModel';

/** What the customer can pay with, and whether any of it is enough. */
export function usePayBalances() {
  const { state, retry } = useReadings(readings.balances, readings.rates, readings.currencies);
  const localCurrency = useSelector(balanceSelectedCurrencySelector);
  const valuation = { currency: localCurrency, rates: useSelector(ratesDataSelector) };
  const balances = orderPayBalances({
    balances: useSelector(balanceDataSelector),
    currencies: useSelector(currenciesSelector),
    valuation,
  });
  return {
    state,
    retry,
    balances,
    localCurrency,
    /** What isn't known yet is no reason to turn a payment away: its confirmation looks again. */
    isBalanceEnough: (amount: number, currency: string) =>
      state !== 'known' || isBalanceEnough(amount, currency, balances, valuation),
  };
}
