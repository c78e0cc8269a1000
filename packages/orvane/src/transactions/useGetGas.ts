import { hashKey, useQuery, useQueryClient } from '@tanstack/react-query';
import { pollEvery } from '@zelto/norvela';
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
import type { OrvaneNetwork } from '../core/networks';
import { wasRefused } from '../core/outcome';
import { useIsPaying, useMayRefetch } from '../core/pendingPayments';
import { amount, record } from '../core/shapes';
import { useIsStillValid } from '../core/useIsStillValid';
import { useUser } from '../core/user';
import { estimateWithPrice, estimateWithTip, type TransactionFeeEstimate } from './gasModel';

/** The parts of a transaction that determine its fee. */
interface FeeEstimateRequest {
  /** Undefined for a transaction that creates a contract. */
  to?: string;
  /** Smallest units of the coin, in decimal or as "0x…". */
  value: string;
  data?: string;
  nonce?: string;
}

const REFRESH_MS = 10_000;
/** In milliseconds. A fee that can't be reloaded for this long may be outdated and is no longer offered. */
const MAX_AGE_MS = 60_000;
const TOO_MANY_REQUESTS = 429;
const priceShape = record({ usd: amount });

/** Returns the price of the selected network's native coin in dollars. Undefined if it isn't known. */
export function useNativeCurrencyPrice(): string | undefined {
  const { address } = useGetAccount();
  const { id, symbol, baseUrlExplorer } = useUser().selectedChain;
  const isZur = isZurChain(id);
  const { data: rates } = useGetRates();
  const { data } = useQuery({
    queryKey: ['native price', id, address],
    queryFn: async ({ signal }) => {
      const response = await apiOrvane.post(
        getNativeCurrencyPriceUrl(baseUrlExplorer),
        { address },
        { signal, shape: priceShape },
      );
      return response.data.usd;
    },
    enabled: address !== undefined && !isZur,
    staleTime: REFRESH_MS,
    // After a failure the price is requested again automatically, as the fee is.
    refetchInterval: (query) => query.state.status === 'error' && pollEvery(REFRESH_MS)(query),
  });
  return isZur ? rates?.find(({ ticker }) => ticker === `${symbol}_USD`)?.buy_rate : data;
}

/** Thrown if the network gives no estimate, because the transaction would fail. */
class NoEstimateError extends Error {}

const post = async <Body>(address: string, body?: object) => (await apiOrvane.post<Body>(address, body)).data;

/** Loads what one transaction costs on a network now. Rejects if the fees can't be determined. */
async function fetchGas(network: OrvaneNetwork, request: FeeEstimateRequest) {
  const { baseUrlAccounts, baseUrlExplorer, supportsEIP1559, id } = network;
  const gasRequest = post<{ estimateGas?: string | number }>(getEstimateGas(baseUrlAccounts), request).catch(
    (failure) => {
      // A refusal because of too many requests says nothing about this transaction.
      const wouldFail = wasRefused(failure) && failure.response.status !== TOO_MANY_REQUESTS;
      throw wouldFail ? new NoEstimateError() : failure;
    },
  );
  const l1FeeRequest =
    id === ApiChainIds.Optimism
      ? post<{ l1Fee?: string | number }>(getL1GasFee(baseUrlAccounts), request)
      : { l1Fee: 0 };
  const [{ estimateGas }, { l1Fee }, fees] = await Promise.all([
    gasRequest,
    l1FeeRequest,
    supportsEIP1559 ? fetchTip(baseUrlExplorer) : fetchGasPrice(baseUrlExplorer),
  ]);
  if (!(Number(estimateGas) > 0)) throw new NoEstimateError();
  return { readings: { estimate: String(estimateGas), l1Fee: toWholeWei(l1Fee) }, fees };
}

async function fetchTip(explorer: string) {
  const [tip, history] = await Promise.all([
    post<Record<string, string>>(getMaxPriorityGasFee(explorer)),
    post<{ baseFeePerGas: string[] }>(getFeeHistory(explorer)),
  ]);
  return { base: toWholeWei(history.baseFeePerGas.at(-1)), tip: toWholeWei(tip['max-priority-fee-per-gas']) };
}

const fetchGasPrice = async (explorer: string) => ({
  gasPrice: toWholeWei((await post<Record<string, string>>(getGasPriceUrl(explorer)))['gas-price']),
});

/** Returns a fee in whole wei. Averages have decimals, and some nodes write hexadecimal numbers. */
function toWholeWei(fee: unknown): string {
  const parsed = new Exact(amount(fee) ?? Number.NaN);
  if (!parsed.gte(0)) throw new Error('A fee is missing.');
  return parsed.toFixed(0, Exact.ROUND_HALF_UP);
}

/**
 * Estimates the fees of a transaction. The transaction is sent with exactly the fees that are shown when the
 * customer confirms it. If the estimate also depends on something that isn't part of `request`, pass that as
 * `dependency`: when it changes, the fees are estimated again and an earlier failure is dropped.
 */
export function useGetGas(request: FeeEstimateRequest | undefined, dependency?: boolean) {
  const { selectedChain } = useUser();
  const { customGasFees, useCustomGasFees } = useDataContext();
  const price = useNativeCurrencyPrice();
  const cache = useQueryClient();
  const isPaying = useIsPaying();
  const mayRefetch = useMayRefetch();
  const query = {
    queryKey: ['gas', selectedChain.id, request?.to, request?.value, request?.data, dependency],
    queryFn: () => fetchGas(selectedChain, request as FeeEstimateRequest),
    staleTime: REFRESH_MS,
    retry: false,
  };
  const {
    data: latestGas,
    dataUpdatedAt,
    error,
  } = useQuery({
    ...query,
    enabled: (currentQuery) => request !== undefined && mayRefetch(currentQuery),
    refetchInterval: pollEvery(REFRESH_MS),
  });
  const isValid = useIsStillValid(dataUpdatedAt, MAX_AGE_MS) || isPaying;
  const gas = isValid ? latestGas : undefined;

  // The cache forgets a failure when a retry begins, but the customer should still see why there is no fee.
  const key = hashKey(query.queryKey);
  const [lastFailure, setLastFailure] = useState<{ key: string; error: Error }>();
  if (error && error !== lastFailure?.error) setLastFailure({ key, error });
  const currentError = error ?? (lastFailure?.key === key ? lastFailure.error : null);

  let estimate: TransactionFeeEstimate | undefined;
  if (gas && request) {
    const prices = { network: selectedChain, price };
    const customFees = useCustomGasFees ? customGasFees : null;
    estimate =
      'gasPrice' in gas.fees
        ? estimateWithPrice(gas.readings, gas.fees.gasPrice, request.data, prices)
        : estimateWithTip(gas.readings, gas.fees, customFees, prices);
  }
  const retry = () => cache.invalidateQueries({ queryKey: query.queryKey });
  return {
    estimate,
    /** The props of `FeeUnavailable`. */
    failure: currentError && !gas ? { wouldFail: currentError instanceof NoEstimateError, retry } : undefined,
  };
}
