import { useQuery, useQueryClient } from '@tanstack/react-query';
import { useSelector, useStore } from 'react-redux';
import { useCustomerQueryKey } from '@/app/shared/customerQueryKey';
import { CHANGES_WITH_PAYMENTS } from '@/app/shared/queryClient';
import { fetchBalances } from '@/money/market/market';
import { getQueryState } from '@/money/resources/resourceState';
import type { RootState } from '@/store/rootReducer';
import { accountCurrencySelector, ratesDataSelector } from '@/store/selectors';
import { useAppDispatch } from '@/store/useAppDispatch';
import { getTransferableBalances } from './transferModel';

/** Loads the balances that can be transferred from the source account. */
export function useTransferableBalances() {
  const dispatch = useAppDispatch();
  const store = useStore<RootState>();
  const queryClient = useQueryClient();
  const queryKey = useCustomerQueryKey('movableBalances');
  const { isFetching, isError, refetch } = useQuery({
    queryKey,
    queryFn: async () => {
      // No error message is shown if older balances stay on the screen. After a transfer there is none
      // either, because it would cover the result.
      const isBackground =
        store.getState().zeltoTrade.balances.length > 0 || queryClient.getQueryData(queryKey) !== undefined;
      const isSuccess = await dispatch(fetchBalances({ isBackground }));
      if (!isSuccess) throw new Error('The balances could not be read');
      return true;
    },
    gcTime: 0,
    meta: CHANGES_WITH_PAYMENTS,
  });
  const localCurrency = useSelector(accountCurrencySelector);
  const rates = useSelector(ratesDataSelector);
  const allBalances = useSelector(({ zeltoTrade }: RootState) => zeltoTrade.balances);
  const { origin } = useSelector(({ zeltoTrade }: RootState) => zeltoTrade.transfer);
  const getPrice = (currency: string) =>
    rates?.find(({ ticker }) => ticker === `${currency}_${localCurrency}`)?.sell_rate;
  const balances = getTransferableBalances(allBalances, origin, localCurrency, getPrice);
  return {
    localCurrency,
    getPrice,
    balances,
    // A transfer clears the balances in the store. While they are loaded again, the query still has its
    // earlier data, which must not be taken for an empty list.
    state:
      balances.length > 0
        ? ('success' as const)
        : getQueryState({ data: isFetching || isError ? undefined : true, isFetching }),
    load: () => refetch(),
  };
}
