import { useSelector } from 'react-redux';
import type { RootState } from '@/store/rootReducer';
import { accountCurrencySelector } from '@/store/selectors';
import { useReadings } from '../readings/useReadings';
import { cardReadings } from './cardReadings';

/** How much comes back from purchases. The policy's first entry tells the percentages: there are none until it is known. */
export function useCashbackPolicy() {
  useReadings(cardReadings.cashbackPolicy);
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
    /** Of a month, in the local money; 0 is none. */
    limit: Number(first?.limit ?? 0),
    cashbackCurrencies: currencies.map(({ currency_code }) => currency_code).join(', '),
    hasCurrencyCashback,
    getCashbackOfCurrency: (ticker: string) => {
      if (ticker === localCurrency) return first?.percentage_fiat;
      return hasCurrencyCashback(ticker) && first?.percentage;
    },
  };
}
