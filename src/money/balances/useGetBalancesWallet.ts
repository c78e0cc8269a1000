import { useSelector } from 'react-redux';
import { loadBalancesTree } from '@/api/actions/balancesTreeActions';
import { useAppDispatch } from '@/store/useAppDispatch';
import { resources } from '../resources/resources';
import { useResources } from '../resources/useResources';
import { balanceWalletSelectors } from './balancesModel';

/** The balances of every account, which are refreshed while the calling screen is in front. */
export function useGetBalancesWallet() {
  const dispatch = useAppDispatch();
  const { data, isFetching, isError } = useSelector(balanceWalletSelectors);
  const { state, retry } = useResources(resources.totals);
  const fetchBalancesWallet = () => dispatch(loadBalancesTree(true));
  return { data, state, retry, isFetching, isError, fetchBalancesWallet };
}
