import { useQuery, useQueryClient } from '@tanstack/react-query';
import { pollEvery, refetchChanged } from '@zelto/norvela';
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
import { useMayRefetch } from './pendingPayments';
import { amount, flag, type InferShape, list, number, record, type Shape, text } from './shapes';
import { useIsStillValid } from './useIsStillValid';
import { useUser } from './user';

/** A balance of the customer's exchange account. */
const balance = record({ currency: text, amount });
export type ExchangeBalance = InferShape<typeof balance>;

/** `ticker` joins two currencies, as in "ETH_ARS". */
const rate = record({ ticker: text, buy_rate: amount });
export type Rate = InferShape<typeof rate>;

/** The exchange's fee for sending a currency over a network, in that currency. */
const networkToken = record({ currency: text, fee: amount, enabled: flag });
export type NetworkToken = InferShape<typeof networkToken>;

const gatewayLimits = record({
  gateway: text,
  actions: list(record({ action: text, limits: record({}, { min_amount: number, daily_amount: number }) })),
});

const gateway = record({ gateway: text, actions: list(record({ action: text, fee: amount })) });

/** The network over which the exchange sends a coin, and the fee in that coin. */
export interface NetworkFee {
  network: string;
  fee: string;
}

/** How often prices and fees are reloaded for a customer who is about to pay. */
const POLL_INTERVAL_MS = 10_000;
/** How long prices and fees stay valid. */
const MAX_AGE_MS = 30_000;

/**
 * Loads data from the exchange, or nothing while `url` is undefined. `isLive` keeps reloading the data while
 * the customer is about to pay.
 */
function useExchangeQuery<Body>(
  key: string,
  url: string | undefined,
  shape: Shape<Body>,
  { isLive = false, staleTime }: { isLive?: boolean; staleTime?: number } = {},
) {
  const cache = useQueryClient();
  const mayRefetch = useMayRefetch();
  const queryOptions = {
    queryKey: ['exchange', key, url],
    queryFn: async ({ signal }: { signal: AbortSignal }) =>
      (await apiZelto.get(url ?? '', { signal, shape })).data,
  };
  const { data, dataUpdatedAt, isLoading, isError, refetch } = useQuery({
    ...queryOptions,
    enabled: (query) => url !== undefined && mayRefetch(query),
    staleTime: isLive ? 0 : staleTime,
    refetchInterval: isLive && pollEvery(POLL_INTERVAL_MS),
  });
  return {
    data,
    isLoading,
    /** The last request has failed. `data` may still hold an earlier response. */
    isError,
    /** Whether the data is recent enough to pay by. */
    isFresh: useIsStillValid(dataUpdatedAt, MAX_AGE_MS) && data !== undefined,
    /** Resolves to data that is recent enough to pay by. Rejects if it can't be loaded. */
    fetchFresh: () => cache.fetchQuery({ ...queryOptions, staleTime: MAX_AGE_MS }),
    retry: () => refetch(),
  };
}

/** Returns the exchange's code of a network. */
export const getExchangeNetworkCode = ({ id, name }: Pick<OrvaneNetwork, 'id' | 'name'>): string =>
  id === ApiChainIds.BscMainnet ? BNB_NETWORK : name.toLowerCase();

/**
 * Loads the exchange balances and keeps reloading them. If the customer has too little money for a purchase
 * and deposits some, the new balance appears without a manual refresh.
 */
export const useGetBalances = () =>
  useExchangeQuery('balances', getBalances(), list(balance), { isLive: true });

/** Returns a function to call after a payment. It reloads the exchange balances on all open screens. */
export function useRefreshExchangeBalances() {
  const cache = useQueryClient();
  return () => refetchChanged(cache, { queryKey: ['exchange', 'balances'] });
}

export const useGetRates = (isLive = false) =>
  useExchangeQuery('rates', getRates(), list(rate), { isLive, staleTime: 60_000 });

/** Returns the price of one coin in a currency, or undefined if there is none. */
export const findRate = (rates: readonly Rate[] | undefined, coin: string, fiatCurrency: string) =>
  rates?.find(({ ticker }) => ticker === `${coin}_${fiatCurrency}`)?.buy_rate;

export const useGetTransactionsLimits = () =>
  useExchangeQuery('limits', getTransactionsLimits(), list(gatewayLimits));
export const useGetTransactionsGateways = (isLive = false) =>
  useExchangeQuery('gateways', getTransactionsGateways(), list(gateway), { isLive });

export const useGetTokensByNetwork = (network: OrvaneNetwork, isLive = false) =>
  useExchangeQuery(
    'tokens',
    `${getNetworkTokens()}${encodeURIComponent(getExchangeNetworkCode(network))}/`,
    record({ data: record({ currencies: list(networkToken) }) }),
    { isLive },
  );

/** Networks that use Ethereum's coin, so that their fee can't be requested by the coin alone. */
const CHAINS_WITH_SHARED_COIN: readonly string[] = [ApiChainIds.Arbitrum, ApiChainIds.Optimism];

/** Loads the exchange's fee for sending the selected network's own coin over that network. */
export function useGetTransactionsFee(isLive = false) {
  const { id, name, symbol } = useUser().selectedChain;
  const [firstWord = ''] = name.toLowerCase().split(' ');
  const isSelectedNetwork = (network: string) =>
    [firstWord, getExchangeNetworkCode({ id, name })].includes(network.toLowerCase());
  const hasSharedCoin = CHAINS_WITH_SHARED_COIN.includes(id);

  const coinFeeQuery = useExchangeQuery(
    'fee',
    hasSharedCoin ? undefined : `${getTransactionsNetworkFee()}${symbol}/`,
    record({ network: text, low: amount }),
    { isLive },
  );
  // This request names only the coin, so the exchange may return a fee for another network that has the same
  // coin. With that fee, the bought coins would be sent over the other network, and the customer wouldn't
  // find them on the selected one.
  const isWrongNetwork = coinFeeQuery.data !== undefined && !isSelectedNetwork(coinFeeQuery.data.network);
  const needsNetworkList = hasSharedCoin || isWrongNetwork;
  const networkListQuery = useExchangeQuery(
    'networks',
    needsNetworkList ? `${getCurrencyNetworks()}${symbol}/` : undefined,
    record({ data: list(record({ fee: amount, network: record({ name: text }) })) }),
    { isLive },
  );

  const getCoinFee = (response: typeof coinFeeQuery.data): NetworkFee | undefined =>
    response && { network: response.network, fee: response.low };
  const findFeeInList = (response: typeof networkListQuery.data): NetworkFee | undefined => {
    const selected = response?.data.find(({ network }) => isSelectedNetwork(network.name));
    return selected && { network: selected.network.name, fee: selected.fee };
  };
  const { isLoading, isError, isFresh, retry } = needsNetworkList ? networkListQuery : coinFeeQuery;
  return {
    fee: needsNetworkList ? findFeeInList(networkListQuery.data) : getCoinFee(coinFeeQuery.data),
    isLoading,
    isError,
    isFresh,
    fetchFresh: async () =>
      needsNetworkList
        ? findFeeInList(await networkListQuery.fetchFresh())
        : getCoinFee(await coinFeeQuery.fetchFresh()),
    retry,
  };
}
