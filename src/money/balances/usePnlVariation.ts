import { useQuery } from '@tanstack/react-query';
import { useSelector } from 'react-redux';
import { isAccountMissingSelector } from '@/api/actions/missingAccount';
import { useOwnQueryKey } from '@/app/shared/ownQueries';
import { FOLLOWS_MONEY } from '@/app/shared/queryClient';
import { referenceCurrencySelector } from '@/store/selectors';
import { type DailyPnl, getBalancesPnl } from './balancesRequests';

async function fetchDailyPnl(): Promise<DailyPnl> {
  const answer = await getBalancesPnl();
  if (!answer.ok || answer.status !== 200) throw new Error('The day has no result');
  return answer.data.data;
}

/**
 * The day's profit or loss, calculated by the exchange in the customer's reference currency. It is loaded
 * anew when that currency changes. During other updates, the old result stays.
 */
export function usePnlVariation() {
  const currency = useSelector(referenceCurrencySelector);
  const isAccountMissing = useSelector(isAccountMissingSelector);
  const { data, isPending } = useQuery({
    queryKey: [...useOwnQueryKey('dailyPnl'), currency],
    queryFn: fetchDailyPnl,
    meta: FOLLOWS_MONEY,
    enabled: Boolean(currency),
  });
  return { currentPnl: data, isPending: isPending && !isAccountMissing };
}
