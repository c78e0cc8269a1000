import { useQuery, useQueryClient } from '@tanstack/react-query';
import { askEvery, renew } from '@zelto/norvela';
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
import { useStillness } from './movement';
import type { OrvaneNetwork } from './networks';
import { amount, flag, list, number, record, type Shape, type Shaped, text } from './shapes';
import { useHolds } from './useHolds';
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

/** In milliseconds: how often somebody who is about to pay hears of other prices and fees, and how long they count. */
const LIVE = 10_000;
const HOLDS = 30_000;

/** Reads from the exchange. `isLive`: for whoever is about to pay by it. */
function useExchange<Body>(
  key: string,
  address: string | undefined,
  shape: Shape<Body>,
  { isLive = false, staleTime }: { isLive?: boolean; staleTime?: number } = {},
) {
  const cache = useQueryClient();
  const mayRead = useStillness();
  const query = {
    queryKey: ['exchange', key, address],
    queryFn: async ({ signal }: { signal: AbortSignal }) =>
      (await apiZelto.get(address ?? '', { signal, shape })).data,
  };
  const { data, dataUpdatedAt, isLoading, isError, refetch } = useQuery({
    ...query,
    enabled: (query) => address !== undefined && mayRead(query),
    staleTime: isLive ? 0 : staleTime,
    refetchInterval: isLive && askEvery(LIVE),
  });
  return {
    data,
    isLoading,
    /** The last try has failed, whatever is known from before. */
    isFailing: isError,
    /** Whether somebody may still pay by it. */
    isCurrent: useHolds(dataUpdatedAt, HOLDS) && data !== undefined,
    /** What somebody would pay by now. Rejects when nobody can say. */
    readNow: () => cache.fetchQuery({ ...query, staleTime: HOLDS }),
    retry: () => refetch(),
  };
}

/** The exchange's own name of a network. */
export const exchangeCodeOf = ({ id, name }: Pick<OrvaneNetwork, 'id' | 'name'>): string =>
  id === ApiChainIds.BscMainnet ? BNB_NETWORK : name.toLowerCase();

/** Whoever lacks money for a purchase reads here of what has arrived. */
export const useGetBalances = () => useExchange('balances', getBalances(), list(balance), { isLive: true });

/** After a movement every screen with the exchange's balances reads them again. */
export function useRefreshExchangeBalances() {
  const cache = useQueryClient();
  return () => renew(cache, { queryKey: ['exchange', 'balances'] });
}

export const useGetRates = (isLive = false) =>
  useExchange('rates', getRates(), list(rate), { isLive, staleTime: 60_000 });

/** Money for one coin; nothing where there is no price. */
export const rateOf = (rates: readonly Rate[] | undefined, coin: string, money: string) =>
  rates?.find(({ ticker }) => ticker === `${coin}_${money}`)?.buy_rate;
export const useGetTransactionsLimits = () =>
  useExchange('limits', getTransactionsLimits(), list(gatewayLimits));
export const useGetTransactionsGateways = (isLive = false) =>
  useExchange('gateways', getTransactionsGateways(), list(gateway), { isLive });

export const useGetTokensByNetwork = (network: OrvaneNetwork, isLive = false) =>
  useExchange(
    'tokens',
    `${getNetworkTokens()}${encodeURIComponent(exchangeCodeOf(network))}/`,
    record({ data: record({ currencies: list(networkToken) }) }),
    { isLive },
  );

const SHARE_A_COIN: readonly string[] = [ApiChainIds.Arbitrum, ApiChainIds.Optimism];

/** What the exchange takes for sending the selected network's own coin there. */
export function useGetTransactionsFee(isLive = false) {
  const { id, name, symbol } = useUser().selectedChain;
  const [word = ''] = name.toLowerCase().split(' ');
  const isOwn = (network: string) => [word, exchangeCodeOf({ id, name })].includes(network.toLowerCase());
  const isShared = SHARE_A_COIN.includes(id);
  const single = useExchange(
    'fee',
    isShared ? undefined : `${getTransactionsNetworkFee()}${symbol}/`,
    record({ network: text, low: amount }),
    { isLive },
  );
  // Asked for a coin alone, the exchange may name another of its networks: nobody would find there what they have bought.
  const isOther = single.data !== undefined && !isOwn(single.data.network);
  const isListed = isShared || isOther;
  const several = useExchange(
    'networks',
    isListed ? `${getCurrencyNetworks()}${symbol}/` : undefined,
    record({ data: list(record({ fee: amount, network: record({ name: text }) })) }),
    { isLive },
  );
  const ofListed = (data: typeof several.data): NetworkFee | undefined => {
    const found = data?.data.find(({ network }) => isOwn(network.name));
    return found && { network: found.network.name, fee: found.fee };
  };
  const ofSingle = (data: typeof single.data): NetworkFee | undefined =>
    data && { network: data.network, fee: data.low };
  const { isLoading, isFailing, isCurrent, retry } = isListed ? several : single;
  return {
    fee: isListed ? ofListed(several.data) : ofSingle(single.data),
    isLoading,
    isFailing,
    isCurrent,
    readNow: async () => (isListed ? ofListed(await several.readNow()) : ofSingle(await single.readNow())),
    retry,
  };
}
