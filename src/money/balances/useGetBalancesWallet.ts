import { useDispatch, useSelector } from 'react-redux';
import { loadBalancesTree } from '@/api/actions/balancesTreeActions';
import type { AppDispatch } from '@/store/store';
import { readings } from '../readings/readings';
import { useReadings } from '../readings/useReadings';
import { balanceWalletSelectors } from './balancesModel';

/** The balances of every account, kept current while the caller shows. */
export function useGetBalancesWallet({ disabledAutoLoad = false } = {}) {
  const dispatch = useDispatch<AppDispatch>();
  const { data, isLoading, isFetching, isError } = useSelector(balanceWalletSelectors);
  useReadings(...(disabledAutoLoad ? [] : [readings.totals]));
  const fetchBalancesWallet = () => dispatch(loadBalancesTree(true));
  return { data, isLoading, isFetching, isError, fetchBalancesWallet };
}
