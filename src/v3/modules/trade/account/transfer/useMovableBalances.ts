import { useSelector } from 'react-redux';
import type { RootState } from '@/store/rootReducer';
import { accountCurrencySelector, ratesDataSelector } from '@/store/selectors';
import { movableBalances } from './transferModel';

/** What can leave the account that the transfer starts from. */
export function useMovableBalances() {
  const localCurrency = useSelector(accountCurrencySelector);
  const rates = useSelector(ratesDataSelector);
  const balances = useSelector(({ zeltoTrade }: RootState) => zeltoTrade.balances);
  const { origin } = useSelector(({ zeltoTrade }: RootState) => zeltoTrade.transfer);
  const priceOf = (currency: string) =>
    rates?.find(({ ticker }) => ticker === `${currency}_${localCurrency}`)?.sell_rate;
  return {
    localCurrency,
    priceOf,
    balances: movableBalances(balances, origin, localCurrency, priceOf),
  };
}
