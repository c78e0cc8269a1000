import { useEffect } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { endpoints } from '@/api/endpoints';
import { load } from '@/api/load';
import { createSharedLoad } from '@/api/userEpoch';
import { getToastNorvela } from '@/app/shared/toast';
import { i18n } from '@/i18n/i18n';
import { cardConstants } from '@/store/constants/cardConstants';
import type { RootState } from '@/store/rootReducer';
import { accountCountrySelector, accountCurrencySelector, isAccountKnownSelector } from '@/store/selectors';
import type { CashbackPolicyEntry } from '@/store/slices/card';
import type { AppDispatch, AppThunk } from '@/store/store';
import { cardActions } from './cardActions';

const share = createSharedLoad();

/** How much comes back from purchases. Whoever asks meanwhile waits for the same answer. */
const loadCashbackPolicy = (): AppThunk<Promise<unknown>> => (dispatch, getState) =>
  share(() =>
    dispatch(
      load({
        request: cardConstants.CASHBACK_POLICY_REQUEST,
        send: (api) => {
          const country = accountCountrySelector(getState());
          return api.get<CashbackPolicyEntry[]>(endpoints.zeltoCardCashbackPolicy(country));
        },
        success: ({ data }) => cardActions.setCashbackPolicy(data),
        failure: (failure) => {
          // One short message is enough for a percentage.
          failure.takeOver();
          return getToastNorvela(dispatch, { textToast: i18n.t('error_handler_title') });
        },
      }),
    ),
  );

/** Loads the policy where nobody has yet. Its first entry tells the percentages. */
export function useCashbackPolicy() {
  const dispatch = useDispatch<AppDispatch>();
  const { fetched, currencies } = useSelector(({ card }: RootState) => card.cashbackPolicy);
  const isAccountKnown = useSelector(isAccountKnownSelector);
  const localCurrency = useSelector(accountCurrencySelector);

  useEffect(() => {
    if (!fetched && isAccountKnown) dispatch(loadCashbackPolicy());
  }, [dispatch, fetched, isAccountKnown]);

  const [first] = currencies;
  const hasCurrencyCashback = (ticker: string) =>
    first?.allowed_currencies_cashback?.includes(ticker) ? ticker : undefined;
  return {
    currencies,
    percentage: first?.percentage,
    percentageFiat: first?.percentage_fiat,
    currency: first?.currency_code,
    /** Of a month, in the local money; 0 is none. */
    limit: Number(first?.limit ?? 0),
    cashbackCurrencies: currencies.map(({ currency_code }) => currency_code).join(', '),
    hasCurrencyCashback,
    getCashbackOfCurrency: (ticker: string) => {
      if (ticker === localCurrency) return first?.percentage_fiat;
      return hasCurrencyCashback(ticker) && first?.percentage;
    },
    fetchCashbackPolicy: () => dispatch(loadCashbackPolicy()),
  };
}
