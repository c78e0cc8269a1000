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
import { amount, flag, list, number, record, type Shape, type Shaped, text } from './shapes';
import { useUser } from './user';

/** What the customer has at the exchange. */
const balance = record({ currency: text, amount });
export type ExchangeBalance = Shaped<typeof balance>;

/** `ticker` is two tickers, as in "ETH_ARS". */
const rate = record({ ticker: text, buy_rate: amount });
export type Rate = Shaped<typeof rate>;

/** What sending a currency over a network costs there, in that currency. */
const networkToken = record({ currency: text, fee: amount, enabled: flag });
export type NetworkToken = Shaped<typeof networkToken>;

const gatewayLimits = record({
  gateway: text,
  actions: list(record({ action: text, limits: record({}, { min_amount: number, daily_amount: number }) })),
});

const gateway = record({ gateway: text, actions: list(record({ action: text, fee: amount })) });

/** Over which network the exchange sends a coin, and for how much. */
export interface NetworkFee {
  network: string;
  fee: string;
}

const FOR_EVER = Number.POSITIVE_INFINITY;

/** Reads from the exchange. What has no `staleTime`, as fees and limits, is read once while the wallet is open. */
function useExchange<Body>(
  key: string,
  address: string | undefined,
  shape: Shape<Body>,
  { staleTime = FOR_EVER, refetchInterval }: { staleTime?: number; refetchInterval?: number } = {},
) {
  const { data, isLoading, isError, refetch } = useQuery({
    queryKey: ['exchange', key, address],
    queryFn: async ({ signal }) => (await apiZelto.get(address ?? '', { signal, shape })).data,
    enabled: address !== undefined,
    staleTime,
    refetchInterval,
  });
  return {
    data,
    isLoading,
    hasFailed: isError && data === undefined,
    /** There is an answer, but a later one couldn't be had. */
    isOld: isError && data !== undefined,
    retry: () => refetch(),
  };
}

/** The exchange's own name of a network. */
export const exchangeCodeOf = ({ id, name }: Pick<OrvaneNetwork, 'id' | 'name'>): string =>
  id === ApiChainIds.BscMainnet ? BNB_NETWORK : name.toLowerCase();

export const useGetBalances = () => useExchange('balances', getBalances(), list(balance), { staleTime: 0 });

/** After a movement every screen with the exchange's balances reads them again. */
export function useRefreshExchangeBalances() {
  const cache = useQueryClient();
  return () => cache.invalidateQueries({ queryKey: ['exchange', 'balances'] });
}

const useRates = (times: Parameters<typeof useExchange>[3]) =>
  useExchange('rates', getRates(), list(rate), times);
export const useGetRates = () => useRates({ staleTime: 60_000 });
/** For whoever is about to trade at them. */
export const useLiveRates = () => useRates({ staleTime: 0, refetchInterval: 10_000 });

/** Money for one coin; nothing where there is no price. */
export const rateOf = (rates: readonly Rate[] | undefined, coin: string, money: string) =>
  rates?.find(({ ticker }) => ticker === `${coin}_${money}`)?.buy_rate;
export const useGetTransactionsLimits = () =>
  useExchange('limits', getTransactionsLimits(), list(gatewayLimits));
export const useGetTransactionsGateways = () =>
  useExchange('gateways', getTransactionsGateways(), list(gateway));

export const useGetTokensByNetwork = (network: OrvaneNetwork) =>
  useExchange(
    'tokens',
    `${getNetworkTokens()}${encodeURIComponent(exchangeCodeOf(network))}/`,
    record({ data: record({ currencies: list(networkToken) }) }),
  );

const SHARE_A_COIN: readonly string[] = [ApiChainIds.Arbitrum, ApiChainIds.Optimism];

/** What the exchange takes for sending the selected network's own coin there. */
export function useGetTransactionsFee() {
  const { id, name, symbol } = useUser().selectedChain;
  const isShared = SHARE_A_COIN.includes(id);
  const single = useExchange(
    'fee',
    isShared ? undefined : `${getTransactionsNetworkFee()}${symbol}/`,
    record({ network: text, low: amount }),
  );
  const several = useExchange(
    'networks',
    isShared ? `${getCurrencyNetworks()}${symbol}/` : undefined,
    record({ data: list(record({ fee: amount, network: record({ name: text }) })) }),
  );
  const [word] = name.toLowerCase().split(' ');
  const found = several.data?.data.find(({ network }) => network.name.toLowerCase() === word);
  const ofShared = found && { network: found.network.name, fee: found.fee };
  const ofSingle = single.data && { network: single.data.network, fee: single.data.low };
  const source = isShared ? several : single;
  const fee: NetworkFee | undefined = isShared ? ofShared : ofSingle;
  return { fee, isLoading: source.isLoading, hasFailed: !source.isLoading && !fee, retry: source.retry };
}
