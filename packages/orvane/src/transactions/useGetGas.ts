import { hashKey, useQuery, useQueryClient } from '@tanstack/react-query';
import { askEvery } from '@zelto/norvela';
import { useState } from 'react';
import { useGetAccount } from '../core/account';
import {
  getEstimateGas,
  getFeeHistory,
  getGasPriceUrl,
  getL1GasFee,
  getMaxPriorityGasFee,
  getNativeCurrencyPriceUrl,
} from '../core/addresses';
import { Exact } from '../core/amounts';
import { apiOrvane } from '../core/clients';
import { ApiChainIds, isZurChain } from '../core/constants';
import { useDataContext } from '../core/data';
import { useGetRates } from '../core/exchangeReads';
import { useIsPaying, useStillness } from '../core/movement';
import type { OrvaneNetwork } from '../core/networks';
import { wasRefused } from '../core/outcome';
import { amount, record } from '../core/shapes';
import { useHolds } from '../core/useHolds';
import { useUser } from '../core/user';
import { estimateWithPrice, estimateWithTip, type TransactionFeeEstimate } from './gasModel';

/** A transaction as far as its fee depends on it. */
interface FeeEstimateRequest {
  /** Nobody: it creates a contract. */
  to?: string;
  /** Smallest units of the coin, in decimal or as "0x…". */
  value: string;
  data?: string;
  nonce?: string;
}

const FRESH_MS = 15_000;
/** Nobody pays a fee that couldn't be renewed for so long. */
const HOLDS_MS = 60_000;
const TOO_MANY = 429;
const price = record({ usd: amount });

/** Dollars for one of the selected network's own coin; nothing while nobody knows. */
export function useNativeCurrencyPrice(): string | undefined {
  const { address } = useGetAccount();
  const { id, symbol, baseUrlExplorer } = useUser().selectedChain;
  const isZur = isZurChain(id);
  const { data: rates } = useGetRates();
  const { data } = useQuery({
    queryKey: ['native price', id, address],
    queryFn: async ({ signal }) =>
      (
        await apiOrvane.post(
          getNativeCurrencyPriceUrl(baseUrlExplorer),
          { address },
          { signal, shape: price },
        )
      ).data.usd,
    enabled: address !== undefined && !isZur,
    staleTime: FRESH_MS,
    // The fee comes back by itself, too.
    refetchInterval: (query) => query.state.status === 'error' && askEvery(FRESH_MS)(query),
  });
  return isZur ? rates?.find(({ ticker }) => ticker === `${symbol}_USD`)?.buy_rate : data;
}

/** The network estimates nothing for a transaction that would fail. */
class NoEstimate extends Error {}

const post = async <Body>(address: string, body?: object) => (await apiOrvane.post<Body>(address, body)).data;

/** What one transaction costs on one network now. Rejects when that can't be told. */
async function readGas(network: OrvaneNetwork, request: FeeEstimateRequest) {
  const { baseUrlAccounts, baseUrlExplorer, supportsEIP1559, id } = network;
  const gas = post<{ estimateGas?: string | number }>(getEstimateGas(baseUrlAccounts), request).catch(
    (failure) => {
      // Too many requests say nothing of this transaction.
      const isAnswer = wasRefused(failure) && failure.response.status !== TOO_MANY;
      throw isAnswer ? new NoEstimate() : failure;
    },
  );
  const l1 =
    id === ApiChainIds.Optimism
      ? post<{ l1Fee?: string | number }>(getL1GasFee(baseUrlAccounts), request)
      : { l1Fee: 0 };
  const [{ estimateGas }, { l1Fee }, fees] = await Promise.all([
    gas,
    l1,
    supportsEIP1559 ? readTip(baseUrlExplorer) : readPrice(baseUrlExplorer),
  ]);
  if (!(Number(estimateGas) > 0)) throw new NoEstimate();
  return { readings: { estimate: String(estimateGas), l1Fee: known(l1Fee) }, fees };
}

async function readTip(explorer: string) {
  const [tip, history] = await Promise.all([
    post<Record<string, string>>(getMaxPriorityGasFee(explorer)),
    post<{ baseFeePerGas: string[] }>(getFeeHistory(explorer)),
  ]);
  return { base: known(history.baseFeePerGas.at(-1)), tip: known(tip['max-priority-fee-per-gas']) };
}

const readPrice = async (explorer: string) => ({
  gasPrice: known((await post<Record<string, string>>(getGasPriceUrl(explorer)))['gas-price']),
});

/** In whole wei. Averages have decimals, and some nodes write hexadecimal numbers. */
function known(fee: unknown): string {
  const read = new Exact(amount(fee) ?? Number.NaN);
  if (!read.gte(0)) throw new Error('A fee is missing.');
  return read.toFixed(0, Exact.ROUND_HALF_UP);
}

/**
 * The fees of a transaction. It is sent with exactly the fees that were shown when the customer pressed. A failure counts no
 * longer than `state` stays the same, on which it may depend.
 */
export function useGetGas(request: FeeEstimateRequest | undefined, state?: boolean) {
  const { selectedChain } = useUser();
  const { customGasFees, useCustomGasFees } = useDataContext();
  const price = useNativeCurrencyPrice();
  const cache = useQueryClient();
  const isPaying = useIsPaying();
  const mayRead = useStillness();
  const query = {
    queryKey: ['gas', selectedChain.id, request?.to, request?.value, request?.data, state],
    queryFn: () => readGas(selectedChain, request as FeeEstimateRequest),
    staleTime: FRESH_MS,
    retry: false,
  };
  const {
    data: latest,
    dataUpdatedAt,
    error,
  } = useQuery({
    ...query,
    enabled: (asked) => request !== undefined && mayRead(asked),
    refetchInterval: askEvery(FRESH_MS),
  });
  const data = useHolds(dataUpdatedAt, HOLDS_MS) || isPaying ? latest : undefined;
  // The cache forgets a failure with each new try; whoever waits for the fee still wants to know why there is none.
  const key = hashKey(query.queryKey);
  const [last, setLast] = useState<{ key: string; error: Error }>();
  if (error && error !== last?.error) setLast({ key, error });
  const reason = error ?? (last?.key === key ? last.error : null);

  let estimate: TransactionFeeEstimate | undefined;
  if (data && request) {
    const prices = { network: selectedChain, price };
    const custom = useCustomGasFees ? customGasFees : null;
    estimate =
      'gasPrice' in data.fees
        ? estimateWithPrice(data.readings, data.fees.gasPrice, request.data, prices)
        : estimateWithTip(data.readings, data.fees, custom, prices);
  }
  const retry = () => cache.invalidateQueries({ queryKey: query.queryKey });
  return {
    estimate,
    /** For `NoFee`. */
    failure: reason && !data ? { wouldFail: reason instanceof NoEstimate, retry } : undefined,
  };
}
