import { useTranslation } from 'react-i18next';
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

/** Returns the balances that can be sent to a payment handle, and the one in the chosen currency. */
export function useTagAmounts(currency?: string) {
  const { t } = useTranslation();
  const { state, retry } = useReadings(
    readings.account,
    readings.balances,
    readings.rates,
    readings.currencies,
    readings.gateways,
  );
  const { isTagEnabledForCurrency, isTagClosed } = useTag();
  // If such transfers are closed at the moment, the screen says so instead of listing no balances.
  const reason = isTagClosed(currency) ? t('zelto_tag_closed') : undefined;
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
    state: reason ? ('failed' as const) : state,
    retry,
    reason,
    cryptos,
    selectedCurrency,
    selectedCurrencyAmount: selectedCurrency?.amount ?? '0',
    isLocalCurrencySelected: currency === localCurrency,
    localCurrency,
  };
}
