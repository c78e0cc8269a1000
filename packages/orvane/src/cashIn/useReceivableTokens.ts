import { useGetCurrencies } from '../core/exchange';
import { useGetBalances, useGetRates, useGetTokensByNetwork } from '../core/exchangeReads';
import type { OrvaneNetwork } from '../core/networks';
import { host } from '../host';
import { receivableTokens } from './cashInModel';

/** The balances of the exchange that can go over a network. `isLive`: for whoever is about to send one. */
export function useReceivableTokens(network: OrvaneNetwork, isLive = false) {
  const { currency: money = '' } = host.useCustomer();
  const { currencies, isLoading, error, mutate } = useGetCurrencies();
  const balances = useGetBalances();
  const rates = useGetRates();
  const carried = useGetTokensByNetwork(network, isLive);
  const reads = [balances, carried, rates];
  // Without prices the coins can be moved all the same.
  const tokens =
    balances.data && carried.data && currencies
      ? receivableTokens({
          balances: balances.data,
          networkTokens: carried.data.data.currencies,
          currencies,
          rates: rates.data ?? [],
          money,
        })
      : undefined;
  return {
    tokens,
    /** The exchange doesn't send it over the network, for the moment at least. */
    isClosedFor: (currency: string) =>
      carried.data?.data.currencies.every((token) => token.currency !== currency || !token.enabled) === true,
    isLoading: isLoading || reads.some((read) => read.isLoading),
    /** Whether somebody may still send at their fees. */
    areCurrent: carried.isCurrent,
    /** The fee of now, where there is one. Rejects when nobody can say. */
    async readFees(currency: string) {
      const { currencies: now } = (await carried.readNow()).data;
      return [now.find((token) => token.currency === currency && token.enabled)?.fee];
    },
    /** The fees couldn't be renewed. */
    hasFailed: !carried.isCurrent && carried.isFailing,
    retry() {
      for (const read of reads) read.retry();
      if (error) mutate();
    },
  };
}
