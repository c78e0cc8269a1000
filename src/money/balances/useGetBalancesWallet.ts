import { useDispatch, useSelector } from 'react-redux';
import { loadBalancesTree } from '@/api/actions/balancesTreeActions';
import type { AppDispatch } from '@/store/store';
import { readings } from '../readings/readings';
import { useReadings } from '../readings/useReadings';
import { balanceWalletSelectors } from './balancesModel';

/** The balances of every account, kept up to date while the calling screen is in front. */
export function useGetBalancesWallet() {
  const dispatch = useDispatch<AppDispatch>();
  const { data, isFetching, isError } = useSelector(balanceWalletSelectors);
  const { state, retry } = useReadings(readings.totals);
  const fetchBalancesWallet = () => dispatch(loadBalancesTree(true));
  return { data, state, retry, isFetching, isError, fetchBalancesWallet };
}
