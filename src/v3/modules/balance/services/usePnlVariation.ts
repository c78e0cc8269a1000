import { useQuery } from '@tanstack/react-query';
import { amountOf } from '../balancesModel';
import { type DailyPnl, getBalancesPnl } from './balancesRequests';
import { FRESH_FOR_MS, useHomeQueryKey } from './homeQueries';

export const isNegativePnl = ({ summary }: DailyPnl): boolean => amountOf(summary.daily_pnl).lt(0);

async function fetchDailyPnl(): Promise<DailyPnl> {
  const answer = await getBalancesPnl();
  if (!answer.ok || answer.status !== 200) throw new Error('The day has no result');
  return answer.data.data;
}

/** The day's result. The one that is shown stays until a newer one is there. */
export function usePnlVariation() {
  const { data, isPending } = useQuery({
    queryKey: useHomeQueryKey('dailyPnl'),
    queryFn: fetchDailyPnl,
    staleTime: FRESH_FOR_MS,
  });
  return { currentPnl: data, isPending };
}
