import { useTranslation } from 'react-i18next';
import { useSelector } from 'react-redux';
import { useTag } from '@/money/gateways/useGateways';
import { resources } from '@/money/resources/resources';
import { useResources } from '@/money/resources/useResources';
import { DEFAULT_RATE } from '@/store/constants/umaServices';
import {
  accountCurrencySelector,
  balanceDataSelector,
  currenciesSelector,
  ratesDataSelector,
} from '@/store/selectors';
import { getTagCurrencyRows } from './tagModel';

/** Returns the balances that can be sent to a payment handle, and the one in the chosen currency. */
export function useTagAmounts(currency?: string) {
  const { t } = useTranslation();
  const { state, retry } = useResources(
    resources.account,
    resources.balances,
    resources.rates,
    resources.currencies,
    resources.gateways,
  );
  const { isTagEnabledForCurrency, isTagUnavailable } = useTag();
  // If transfers to payment handles are closed at the moment, the screen shows this text instead of an empty
  // list.
  const reason = isTagUnavailable(currency) ? t('zelto_tag_closed') : undefined;
  const currencies = useSelector(currenciesSelector);
  const balances = useSelector(balanceDataSelector);
  const rates = useSelector(ratesDataSelector);
  const localCurrency = useSelector(accountCurrencySelector) ?? '';

  const cryptos = getTagCurrencyRows({
    tickers: currencies.map(({ ticker }) => ticker).filter(isTagEnabledForCurrency),
    balances,
    rates,
    localCurrency,
    localRate: DEFAULT_RATE,
  });
  const selectedCurrency = cryptos.find((row) => row.currency === currency);
  return {
    state: reason ? ('error' as const) : state,
    retry,
    reason,
    cryptos,
    selectedCurrency,
    selectedCurrencyAmount: selectedCurrency?.amount ?? '0',
    isLocalCurrencySelected: currency === localCurrency,
    localCurrency,
  };
}
