import { useSelector } from 'react-redux';
import type { RootState } from '@/store/rootReducer';
import { accountCurrencySelector } from '@/store/selectors';
import { useResources } from '../resources/useResources';
import { cardResources } from './cardResources';

/**
 * The cashback on purchases. The percentages are those of the policy's first entry, and undefined until the
 * policy has loaded.
 */
export function useCashbackPolicy() {
  useResources(cardResources.cashbackPolicy);
  const { fetched, currencies } = useSelector(({ card }: RootState) => card.cashbackPolicy);
  const localCurrency = useSelector(accountCurrencySelector);

  const first = fetched ? currencies[0] : undefined;
  const hasCurrencyCashback = (ticker: string) =>
    first?.allowed_currencies_cashback?.includes(ticker) ? ticker : undefined;
  return {
    currencies,
    percentage: first?.percentage,
    percentageFiat: first?.percentage_fiat,
    currency: first?.currency_code,
    /** Per month, in local currency; 0 means no limit. */
    limit: Number(first?.limit ?? 0),
    cashbackCurrencies: currencies.map(({ currency_code }) => currency_code).join(', '),
    hasCurrencyCashback,
    getCashbackOfCurrency: (ticker: string) => {
      if (ticker === localCurrency) return first?.percentage_fiat;
      return hasCurrencyCashback(ticker) && first?.percentage;
    },
  };
}
