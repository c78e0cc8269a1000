import { useQuery } from '@tanstack/react-query';
import { getCurrencyNetworks } from './networks';
import { checkDestination } from './verification';

/**
 * Each screen reads the networks anew, since fees and closures change. It does so only once: what the customer is about
 * to confirm must not change meanwhile.
 */
const ALWAYS_NEW = { staleTime: 0, gcTime: 0, refetchOnReconnect: false };

/** The networks of a currency, those of before while they are read again. */
export function useCurrencyNetworks(currency: string) {
  const { data, isFetching, isError, refetch } = useQuery({
    queryKey: ['currencyNetworks', currency],
    queryFn: async () => {
      const answer = await getCurrencyNetworks(currency);
      if (answer.status === 'error') throw new Error('The networks could not be read');
      return answer.data;
    },
    ...ALWAYS_NEW,
  });
  return { networks: data, isLoading: isFetching, hasFailed: isError, retry: () => refetch() };
}

/** One network of a currency. */
export function useSendNetworkInfo({ currency, network }: { currency: string; network: string }) {
  const { networks, isLoading, hasFailed, retry } = useCurrencyNetworks(currency);
  const networkInfo = networks?.find((candidate) => candidate.network.code === network);
  return {
    networkInfo,
    isLoadingNetworkInfo: isLoading,
    errorFetchingNetworkInfo: !isLoading && (hasFailed || !networkInfo),
    retry,
  };
}

/** What the back end says of a destination; a refused one counts as failed. */
export function useSendAddressInfo({ address, network }: { address: string; network: string }) {
  const { data, isFetching } = useQuery({
    queryKey: ['destination', network, address],
    queryFn: () => checkDestination({ address, network }),
    ...ALWAYS_NEW,
  });
  const addressInfo = !isFetching && data?.isValid ? data.verification : undefined;
  return {
    addressInfo,
    isLoadingAddressInfo: isFetching,
    errorFetchingAddressInfo: !isFetching && !addressInfo,
  };
}
