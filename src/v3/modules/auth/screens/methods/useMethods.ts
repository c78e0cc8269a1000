import { useQuery } from '@tanstack/react-query';
import { ActiveMethods2fa, FetchActiveMethods2fa } from '../../services/secondFactor/twoFactorQueries';

/** Loads the customer's second factors and the kinds that can be added. Lists that fail to load are empty. */
export function useMethods() {
  const devices = useQuery(ActiveMethods2fa());
  const available = useQuery(FetchActiveMethods2fa());
  const lists = [devices, available];
  const failed = lists.filter(({ isError }) => isError);
  const isOffered = (kind: string) => available.data?.some(({ name }) => name === kind);
  return {
    loading: lists.some(({ isLoading }) => isLoading) || failed.some(({ isFetching }) => isFetching),
    /**
     * A second factor that was never confirmed protects nothing. It is listed only if it prevents the
     * customer from adding another one of its kind.
     */
    activeMethods: (devices.data ?? []).filter(
      ({ confirmed, method }) => confirmed !== false || !isOffered(method),
    ),
    availableMethods: available.data ?? [],
    /** Reloads the lists that failed to load. Undefined if there are none. */
    retry: failed.length > 0 ? () => Promise.all(failed.map(({ refetch }) => refetch())) : undefined,
  };
}
