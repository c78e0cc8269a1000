import { useQuery, useQueryClient } from '@tanstack/react-query';
import { useDispatch, useSelector, useStore } from 'react-redux';
import { useOwnQueryKey } from '@/app/shared/ownQueries';
import { FOLLOWS_MONEY } from '@/app/shared/queryClient';
import { fetchBalances } from '@/money/market/market';
import { stateOfQuery } from '@/money/readings/readingState';
import type { RootState } from '@/store/rootReducer';
import { accountCurrencySelector, ratesDataSelector } from '@/store/selectors';
import type { AppDispatch } from '@/store/store';
import { movableBalances } from './transferModel';

/** Loads the balances that can be transferred from the source account. */
export function useMovableBalances() {
  const dispatch = useDispatch<AppDispatch>();
  const store = useStore<RootState>();
  const queries = useQueryClient();
  const queryKey = useOwnQueryKey('movableBalances');
  const { isFetching, isError, refetch } = useQuery({
    queryKey,
    queryFn: async () => {
      // No error is shown if older balances stay on the screen, or over the result of a transfer.
      const isQuiet =
        store.getState().zeltoTrade.balances.length > 0 || queries.getQueryData(queryKey) !== undefined;
      if (!(await dispatch(fetchBalances({ isQuiet })))) throw new Error('The balances could not be read');
      return true;
    },
    gcTime: 0,
    meta: FOLLOWS_MONEY,
  });
  const localCurrency = useSelector(accountCurrencySelector);
  const rates = useSelector(ratesDataSelector);
  const all = useSelector(({ zeltoTrade }: RootState) => zeltoTrade.balances);
  const { origin } = useSelector(({ zeltoTrade }: RootState) => zeltoTrade.transfer);
  const priceOf = (currency: string) =>
    rates?.find(({ ticker }) => ticker === `${currency}_${localCurrency}`)?.sell_rate;
  const balances = movableBalances(all, origin, localCurrency, priceOf);
  return {
    localCurrency,
    priceOf,
    balances,
    // A transfer clears the balances in the store. After that, an earlier response doesn't count.
    state:
      balances.length > 0
        ? ('known' as const)
        : stateOfQuery({ data: isFetching || isError ? undefined : true, isFetching }),
    load: () => refetch(),
  };
}
