import { useSelector } from 'react-redux';
import type { RootState } from '@/store/rootReducer';
import { accountCurrencySelector } from '@/store/selectors';
import { useResources } from '../resources/useResources';
import { cardResources } from './cardResources';

/** The cashback on purchases, by the first entry of the policy. Until that has loaded, there are no percentages. */
export function useCashbackPolicy() {
  useResources(cardResources.cashbackPolicy);
  const { fetched, currencies } = useSelector(({ card }: RootState) => card.cashbackPolicy);
  const localCurrency = useSelector(accountCurrencySelector);

  const policy = fetched ? currencies[0] : undefined;
  /** Returns the ticker itself if purchases in that currency earn cashback. */
  const hasCurrencyCashback = (ticker: string) =>
    policy?.allowed_currencies_cashback?.includes(ticker) ? ticker : undefined;
  return {
    currencies,
    percentage: policy?.percentage,
    percentageFiat: policy?.percentage_fiat,
    currency: policy?.currency_code,
    /** Per month, in local currency; 0 means no limit. */
    limit: Number(policy?.limit ?? 0),
    cashbackCurrencies: currencies.map(({ currency_code }) => currency_code).join(', '),
    hasCurrencyCashback,
    getCashbackOfCurrency: (ticker: string) => {
      if (ticker === localCurrency) return policy?.percentage_fiat;
      return hasCurrencyCashback(ticker) && policy?.percentage;
    },
  };
}
