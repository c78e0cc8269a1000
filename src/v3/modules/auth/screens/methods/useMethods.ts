import { useQuery } from '@tanstack/react-query';
import { ActiveMethods2fa, FetchActiveMethods2fa } from '../../services/secondFactor/twoFactorQueries';

/** The user's second factors, and the kinds that may be added. A list that can't be loaded is empty. */
export function useMethods() {
  const devices = useQuery(ActiveMethods2fa());
  const available = useQuery(FetchActiveMethods2fa());
  const lists = [devices, available];
  const failed = lists.filter(({ isError }) => isError);
  const isOffered = (kind: string) => available.data?.some(({ name }) => name === kind);
  return {
    loading: lists.some(({ isLoading }) => isLoading) || failed.some(({ isFetching }) => isFetching),
    /** One that was never confirmed protects nothing. It shows only where it is in the way of another try. */
    activeMethods: (devices.data ?? []).filter(
      ({ confirmed, method }) => confirmed !== false || !isOffered(method),
    ),
    availableMethods: available.data ?? [],
    /** Asks again for what couldn't be loaded; nothing when all is there. */
    retry: failed.length > 0 ? () => Promise.all(failed.map(({ refetch }) => refetch())) : undefined,
  };
}
