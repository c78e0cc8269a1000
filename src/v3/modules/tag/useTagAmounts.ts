import { useSelector } from 'react-redux';
import { useTag } from '@/money/gateways/useGateways';
import { readings } from '@/money/readings/readings';
import { useReadings } from '@/money/readings/useReadings';
import { DEFAULT_RATE } from '@/store/constants/umaServices';
import {
  accountCurrencySelector,
  balanceDataSelector,
  currenciesSelector,
  ratesDataSelector,
} from '@/store/selectors';
import { tagCurrencyRows } from './tagModel';

/** What the customer can send to a handle, and what they have of the chosen currency. */
export function useTagAmounts(currency?: string) {
  const { state, retry } = useReadings(
    readings.account,
    readings.balances,
    readings.rates,
    readings.currencies,
    readings.gateways,
  );
  const { isTagEnabledForCurrency } = useTag();
  const currencies = useSelector(currenciesSelector);
  const balances = useSelector(balanceDataSelector);
  const rates = useSelector(ratesDataSelector);
  const localCurrency = useSelector(accountCurrencySelector) ?? '';

  const cryptos = tagCurrencyRows({
    tickers: currencies.map(({ ticker }) => ticker).filter(isTagEnabledForCurrency),
    balances,
    rates,
    local: localCurrency,
    sameRate: DEFAULT_RATE,
  });
  const selectedCurrency = cryptos.find((row) => row.currency === currency);
  return {
    state,
    retry,
    cryptos,
    selectedCurrency,
    selectedCurrencyAmount: selectedCurrency?.amount ?? '0',
    isLocalCurrencySelected: currency === localCurrency,
    localCurrency,
  };
}
