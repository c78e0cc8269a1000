import { useQuery } from '@tanstack/react-query';
import { getCurrencyNetworks } from './networks';
import { checkDestination } from './verification';

/** Fees and closures change: each screen reads them anew, and waits for that. */
const ALWAYS_NEW = { staleTime: 0, gcTime: 0 };

/** The networks of a currency. Neither loading nor there means that they couldn't be read. */
export function useCurrencyNetworks(currency: string) {
  const { data, isFetching, refetch } = useQuery({
    queryKey: ['currencyNetworks', currency],
    queryFn: async () => {
      const answer = await getCurrencyNetworks(currency);
      if (answer.status === 'error') throw new Error('The networks could not be read');
      return answer.data;
    },
    ...ALWAYS_NEW,
  });
  return { networks: isFetching ? undefined : data, isLoading: isFetching, retry: () => refetch() };
}

/** One network of a currency. */
export function useSendNetworkInfo({ currency, network }: { currency: string; network: string }) {
  const { networks, isLoading } = useCurrencyNetworks(currency);
  const networkInfo = networks?.find((candidate) => candidate.network.code === network);
  return {
    networkInfo,
    isLoadingNetworkInfo: isLoading,
    errorFetchingNetworkInfo: !isLoading && !networkInfo,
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
