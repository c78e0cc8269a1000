import { useGetCurrencies } from '../core/exchange';
import { useGetBalances, useGetRates, useGetTokensByNetwork } from '../core/exchangeReads';
import type { OrvaneNetwork } from '../core/networks';
import { host } from '../host';
import { receivableTokens } from './cashInModel';

/**
 * Loads the exchange balances that can be sent over a network. `isLive` keeps the fees up to date, for the
 * screen on which the customer sends coins.
 */
export function useReceivableTokens(network: OrvaneNetwork, isLive = false) {
  const { currency: money = '' } = host.useCustomer();
  const { currencies, isLoading, error, mutate } = useGetCurrencies();
  const balances = useGetBalances();
  const rates = useGetRates();
  const networkTokens = useGetTokensByNetwork(network, isLive);
  const reads = [balances, networkTokens, rates];
  // Doesn't wait for the prices: coins can be sent without them.
  const tokens =
    balances.data && networkTokens.data && currencies
      ? receivableTokens({
          balances: balances.data,
          networkTokens: networkTokens.data.data.currencies,
          currencies,
          rates: rates.data ?? [],
          money,
        })
      : undefined;
  return {
    tokens,
    /** Whether the exchange currently doesn't send this currency over the network. */
    isClosedFor: (currency: string) =>
      networkTokens.data?.data.currencies.every((token) => token.currency !== currency || !token.enabled) ===
      true,
    isLoading: isLoading || reads.some((read) => read.isLoading),
    /** Whether the fees are recent enough to send coins at. */
    areFresh: networkTokens.isFresh,
    /** Loads the current fee of a currency, if it can be sent. Rejects if the fee can't be loaded. */
    async fetchFees(currency: string) {
      const { currencies: now } = (await networkTokens.fetchFresh()).data;
      return [now.find((token) => token.currency === currency && token.enabled)?.fee];
    },
    /** Whether the fees are missing or outdated because they couldn't be loaded. */
    isError: !networkTokens.isFresh && networkTokens.isError,
    retry() {
      for (const read of reads) read.retry();
      if (error) mutate();
    },
  };
}
