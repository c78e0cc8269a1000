import { useQuery } from '@tanstack/react-query';
import { ActiveMethods2fa, FetchActiveMethods2fa } from '../../services/secondFactor/twoFactorQueries';

/** Loads the customer's second factors and the kinds that can be added. Lists that fail to load are empty. */
export function useMethods() {
  const activeQuery = useQuery(ActiveMethods2fa());
  const availableQuery = useQuery(FetchActiveMethods2fa());
  const queries = [activeQuery, availableQuery];
  const failedQueries = queries.filter(({ isError }) => isError);
  const canBeAdded = (kind: string) => availableQuery.data?.some(({ name }) => name === kind);

  return {
    loading: queries.some(({ isLoading }) => isLoading) || failedQueries.some(({ isFetching }) => isFetching),
    /**
     * A second factor that was never confirmed protects nothing. It is listed only if it prevents the
     * customer from adding another one of its kind.
     */
    activeMethods: (activeQuery.data ?? []).filter(
      ({ confirmed, method }) => confirmed !== false || !canBeAdded(method),
    ),
    availableMethods: availableQuery.data ?? [],
    /** Reloads the lists that failed to load. Undefined if there are none. */
    retry:
      failedQueries.length > 0 ? () => Promise.all(failedQueries.map(({ refetch }) => refetch())) : undefined,
  };
}
