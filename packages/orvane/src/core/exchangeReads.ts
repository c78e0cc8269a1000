import { useQuery, useQueryClient } from '@tanstack/react-query';
import { apiZelto } from './clients';
import { ApiChainIds, BNB_NETWORK } from './constants';
import {
  getBalances,
  getCurrencyNetworks,
  getNetworkTokens,
  getRates,
  getTransactionsGateways,
  getTransactionsLimits,
  getTransactionsNetworkFee,
} from './exchange';
import type { OrvaneNetwork } from './networks';
import { useUser } from './user';

/** What the customer has at the exchange. */
export interface ExchangeBalance {
  currency: string;
  amount: string;
}

export interface Rate {
  /** Two tickers, as in "ETH_ARS". */
  ticker: string;
  buy_rate: string;
}

/** What sending a currency over a network costs there, in that currency. */
export interface NetworkToken {
  currency: string;
  fee: string;
  enabled: boolean;
}

interface GatewayLimits {
  gateway: string;
  actions: { action: string; limits: { min_amount?: number; daily_amount?: number } }[];
}

interface Gateway {
  gateway: string;
  actions: { action: string; fee: string }[];
}

/** Over which network the exchange sends a coin, and for how much. */
export interface NetworkFee {
  network: string;
  fee: string;
}

const FOR_EVER = Number.POSITIVE_INFINITY;

/** While the wallet is open the exchange's terms stay what they are; money doesn't. */
function useExchange<Body>(key: string, address: string | undefined, staleTime = FOR_EVER) {
  const { data, isLoading, isError, refetch } = useQuery({
    queryKey: ['exchange', key, address],
    queryFn: async ({ signal }) => (await apiZelto.get<Body>(address ?? '', { signal })).data,
    enabled: address !== undefined,
    staleTime,
  });
  return { data, isLoading, hasFailed: isError && data === undefined, retry: () => refetch() };
}

/** The exchange's own name of a network. */
export const exchangeCodeOf = ({ id, name }: Pick<OrvaneNetwork, 'id' | 'name'>): string =>
  id === ApiChainIds.BscMainnet ? BNB_NETWORK : name.toLowerCase();

export const useGetBalances = () => useExchange<ExchangeBalance[]>('balances', getBalances(), 0);

/** After a movement every screen with the exchange's balances reads them again. */
export function useRefreshExchangeBalances() {
  const cache = useQueryClient();
  return () => cache.invalidateQueries({ queryKey: ['exchange', 'balances'] });
}

export const useGetRates = () => useExchange<Rate[]>('rates', getRates(), 60_000);
export const useGetTransactionsLimits = () => useExchange<GatewayLimits[]>('limits', getTransactionsLimits());
export const useGetTransactionsGateways = () => useExchange<Gateway[]>('gateways', getTransactionsGateways());

export const useGetTokensByNetwork = (network: OrvaneNetwork) =>
  useExchange<{ data: { currencies: NetworkToken[] } }>(
    'tokens',
    `${getNetworkTokens()}${encodeURIComponent(exchangeCodeOf(network))}/`,
  );

const SHARE_A_COIN: readonly string[] = [ApiChainIds.Arbitrum, ApiChainIds.Optimism];

/** What the exchange takes for sending the selected network's own coin there. */
export function useGetTransactionsFee() {
  const { id, name, symbol } = useUser().selectedChain;
  const isShared = SHARE_A_COIN.includes(id);
  const single = useExchange<{ network: string; low: string }>(
    'fee',
    isShared ? undefined : `${getTransactionsNetworkFee()}${symbol}/`,
  );
  const several = useExchange<{ data: { fee: string; network: { name: string } }[] }>(
    'networks',
    isShared ? `${getCurrencyNetworks()}${symbol}/` : undefined,
  );
  const [word] = name.toLowerCase().split(' ');
  const found = several.data?.data.find(({ network }) => network.name.toLowerCase() === word);
  const ofShared = found && { network: found.network.name, fee: found.fee };
  const ofSingle = single.data && { network: single.data.network, fee: String(single.data.low) };
  const source = isShared ? several : single;
  const fee: NetworkFee | undefined = isShared ? ofShared : ofSingle;
  return { fee, isLoading: source.isLoading, hasFailed: !source.isLoading && !fee, retry: source.retry };
}
