import { useQuery } from '@tanstack/react-query';
import { ActiveMethods2fa, FetchActiveMethods2fa } from '../../services/secondFactor/twoFactorQueries';

/** The second factors that the user has, and the kinds that he may add. A list that can't be loaded is empty. */
export function useMethods() {
  const devices = useQuery(ActiveMethods2fa());
  const available = useQuery(FetchActiveMethods2fa());
  return {
    loading: devices.isLoading || available.isLoading,
    activeMethods: devices.data ?? [],
    availableMethods: available.data ?? [],
  };
}
