import { useQuery } from '@tanstack/react-query';
import { useSelector } from 'react-redux';
import { isAccountMissingSelector } from '@/api/actions/missingAccount';
import { useCustomerQueryKey } from '@/app/shared/customerQueryKey';
import { CHANGES_WITH_PAYMENTS } from '@/app/shared/queryClient';
import { referenceCurrencySelector } from '@/store/selectors';
import { type DailyPnl, getBalancesPnl } from './balancesRequests';

async function fetchDailyPnl(): Promise<DailyPnl> {
  const response = await getBalancesPnl();
  if (!response.ok || response.status !== 200) throw new Error('The day has no result');
  return response.data.data;
}

/**
 * Loads the day's profit or loss, calculated by the exchange in the customer's reference currency. When that
 * currency changes, there is no result until the response; during other updates, the old result stays.
 */
export function usePnlVariation() {
  const currency = useSelector(referenceCurrencySelector);
  const isAccountMissing = useSelector(isAccountMissingSelector);
  const { data, isPending } = useQuery({
    queryKey: [...useCustomerQueryKey('dailyPnl'), currency],
    queryFn: fetchDailyPnl,
    meta: CHANGES_WITH_PAYMENTS,
    enabled: Boolean(currency),
  });
  return { currentPnl: data, isPending: isPending && !isAccountMissing };
}
