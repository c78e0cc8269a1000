import { useQuery } from '@tanstack/react-query';
import { host } from '../host';
import { getAccountsBaseUrl, getAllNetworksInfoUrl, getExplorerBaseUrl } from './addresses';
import { apiOrvane, getApiConfig } from './clients';
import { ApiChainIds } from './constants';
import { count, flag, type InferShape, list, record, text } from './shapes';

export interface OrvaneNetwork {
  /** Decimal, as in `ApiChainIds`. */
  id: string;
  name: string;
  /** The ticker of the native coin. */
  symbol: string;
  /** URL of an image. */
  icon: string;
  /** Of the native coin. */
  decimals: number;
  testnet: boolean;
  supportsEIP1559: boolean;
  /** The contract that may spend tokens in a swap. */
  swapSpender: string;
  baseUrlExplorer: string;
  baseUrlAccounts: string;
  /** The public block explorer, with a slash at its end. Nothing uses it at present. */
  baseUrlScanAddress: string;
  /** Hexadecimal. */
  chainId: string;
  /** For requests whose URL doesn't name the chain. */
  headers: ReturnType<typeof getApiConfig>;
}

const networkList = list(
  record({
    header: text,
    chain: record(
      { name: text, chainId: text },
      { icon: text, testnet: flag, supportsEIP1559: flag, swapSpender: text, blockExplorer: text },
    ),
    currency: record({ symbol: text, decimals: count }),
  }),
);

type NetworkEntry = InferShape<typeof networkList>[number];

const getServiceSettings = (id: string) => ({
  baseUrlExplorer: getExplorerBaseUrl(id),
  baseUrlAccounts: getAccountsBaseUrl(id),
  headers: getApiConfig({ chainId: id }),
});

/** Returns the default network, which is also used while the list of networks can't be loaded. */
export const ethereum = (): OrvaneNetwork => ({
  id: ApiChainIds.EthereumMainnet,
  name: 'Ethereum',
  symbol: 'ETH',
  icon: host.settings.ethereumPicture,
  decimals: 18,
  testnet: false,
  supportsEIP1559: true,
  swapSpender: '0x111111125421ca6dc452d289314280a0f8842a65',
  baseUrlScanAddress: host.settings.ethereumExplorer,
  chainId: '0x1',
  ...getServiceSettings(ApiChainIds.EthereumMainnet),
});

const toNetwork = ({ header: id, chain, currency }: NetworkEntry): OrvaneNetwork => ({
  id,
  name: chain.name,
  symbol: currency.symbol,
  icon: chain.icon?.split('?')[0] ?? '',
  decimals: currency.decimals,
  testnet: chain.testnet ?? false,
  supportsEIP1559: chain.supportsEIP1559 ?? false,
  swapSpender: chain.swapSpender ?? '',
  baseUrlScanAddress: chain.blockExplorer ?? '',
  chainId: chain.chainId,
  ...getServiceSettings(id),
});

/** Loads all networks, once: the list doesn't depend on the selected network. */
export function useGetNetworks() {
  const { data, error, isLoading, isFetching, refetch } = useQuery({
    queryKey: ['networks'],
    queryFn: async () => {
      const url = getAllNetworksInfoUrl(getAccountsBaseUrl(ApiChainIds.EthereumMainnet));
      return (await apiOrvane.get(url, { shape: networkList })).data.map(toNetwork);
    },
    staleTime: Number.POSITIVE_INFINITY,
    retryOnMount: false,
  });
  return { networksInfo: data, error, isLoading, isValidating: isFetching, mutate: refetch };
}
