import { useQuery } from '@tanstack/react-query';
import { useState } from 'react';
import { appQueryClient, CHANGES_ANYTIME } from '@/app/shared/queryClient';
import { getReferralsData, getReferralsHistory } from './referralsService';

const MINUTE_MS = 60_000;
const CACHE_TIME_MS = 60 * MINUTE_MS;

const views = {
  referrals: {
    queryKey: ['referrals'],
    queryFn: getReferralsData,
    meta: CHANGES_ANYTIME,
    staleTime: 10 * MINUTE_MS,
  },
  history: { queryKey: ['referralHistory'], queryFn: getReferralsHistory, staleTime: 2 * MINUTE_MS },
};

/** Loads the referral screen's content in advance, so that the screen opens without waiting. */
export const prefetchReferrals = (): Promise<void> =>
  appQueryClient.prefetchQuery({ ...views.referrals, gcTime: CACHE_TIME_MS });

/** Loads a screen of the referral programme. After a failure, the next visit loads it again. */
export function useReferralsView(name: keyof typeof views) {
  const [isRefreshing, setRefreshing] = useState(false);
  const { data, isFetching, refetch } = useQuery({
    ...views[name],
    gcTime: CACHE_TIME_MS,
    refetchOnMount: ({ state }) => (state.data ? true : 'always'),
  });

  return {
    layout: data,
    isError: !data && !isFetching,
    load: refetch,
    isRefreshing,
    refresh: async () => {
      setRefreshing(true);
      await refetch();
      setRefreshing(false);
    },
  };
}
