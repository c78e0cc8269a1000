import { type QueryClient, useQuery } from '@tanstack/react-query';
import { useGetAccount } from '../core/account';
import { openClient } from './client';

const SITES = ['connected sites'];

/** Everything that shows the connected sites reads them again. */
export const forgetSites = (cache: QueryClient) => cache.invalidateQueries({ queryKey: SITES });

/** The sites that can see the account. */
export function useSites() {
  const { address } = useGetAccount();
  const { data, isError, refetch } = useQuery({
    queryKey: [...SITES, address],
    queryFn: async () => Object.values((await openClient(address ?? '')).getActiveSessions()),
    enabled: address !== undefined,
    staleTime: 0,
  });
  return { sites: data, hasFailed: isError && !data, retry: () => void refetch() };
}
