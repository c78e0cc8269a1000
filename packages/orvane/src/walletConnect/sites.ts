import { type QueryClient, useQuery } from '@tanstack/react-query';
import { useGetAccount } from '../core/account';
import { openClient } from './client';

const SITES_KEY = ['connected sites'];

/** Reloads the connected sites on every screen that shows them. */
export const reloadSites = (cache: QueryClient) => cache.invalidateQueries({ queryKey: SITES_KEY });

/** Loads the connected sites, which can see the account. */
export function useSites() {
  const { address } = useGetAccount();
  const { data, isError, refetch } = useQuery({
    queryKey: [...SITES_KEY, address],
    queryFn: async () => Object.values((await openClient(address ?? '')).getActiveSessions()),
    enabled: address !== undefined,
    staleTime: 0,
  });
  return { sites: data, isError: isError && !data, retry: () => void refetch() };
}
