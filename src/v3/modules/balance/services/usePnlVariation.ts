import { useQuery } from '@tanstack/react-query';
import { useSelector } from 'react-redux';
import type { RootState } from '@/store/rootReducer';
import { amountOf } from '../balancesModel';
import { type DailyPnl, getBalancesPnl } from './balancesRequests';

/** So long the widgets share one answer. */
const FRESH_FOR_MS = 30_000;

export const isNegativePnl = ({ summary }: DailyPnl): boolean => amountOf(summary.daily_pnl).lt(0);

async function fetchDailyPnl(): Promise<DailyPnl> {
  const answer = await getBalancesPnl();
  if (!answer.ok || answer.status !== 200) throw new Error('The day has no result');
  return answer.data.data;
}

/** The day's result. The one that is shown stays until a newer one is there. */
export function usePnlVariation() {
  const user = useSelector(({ account }: RootState) => account.data?.username);
  const { data, isError, refetch } = useQuery({
    queryKey: ['dailyPnl', user],
    queryFn: fetchDailyPnl,
    staleTime: FRESH_FOR_MS,
  });
  return { currentPnl: data, hasFailed: isError && !data, fetchPnl: refetch };
}
