import { useGetCurrencies } from '../core/exchange';
import { useGetBalances, useGetRates, useGetTokensByNetwork } from '../core/exchangeReads';
import type { OrvaneNetwork } from '../core/networks';
import { host } from '../host';
import { findTransferFee, getReceivableTokens } from './cashInModel';

/**
 * Loads the exchange balances that can be sent over a network. `isLive` keeps the fees up to date, for the
 * screen on which the customer sends coins.
 */
export function useReceivableTokens(network: OrvaneNetwork, { isLive = false } = {}) {
  const fiatCurrency = host.useCustomer().currency ?? '';
  const { currencies, isLoading, error, mutate } = useGetCurrencies();
  const balances = useGetBalances();
  const rates = useGetRates();
  const networkTokens = useGetTokensByNetwork(network, isLive);
  const queries = [balances, networkTokens, rates];

  // Doesn't wait for the prices: coins can be sent without them.
  const tokens =
    balances.data && networkTokens.data && currencies
      ? getReceivableTokens({
          balances: balances.data,
          networkTokens: networkTokens.data.data.currencies,
          currencies,
          rates: rates.data ?? [],
          fiatCurrency,
        })
      : undefined;

  return {
    tokens,
    /** Whether the exchange currently doesn't send this currency over the network. */
    isUnavailable(currency: string): boolean {
      if (!networkTokens.data) return false;
      return findTransferFee(networkTokens.data.data.currencies, currency) === undefined;
    },
    isLoading: isLoading || queries.some((query) => query.isLoading),
    /** Whether the fees are recent enough to send coins at. */
    areFresh: networkTokens.isFresh,
    /** Loads the current fee of a currency, if it can be sent. Rejects if the fee can't be loaded. */
    async fetchFees(currency: string) {
      const { data } = await networkTokens.fetchFresh();
      return [findTransferFee(data.currencies, currency)];
    },
    /** Whether the fees are missing or outdated because they couldn't be loaded. */
    isError: !networkTokens.isFresh && networkTokens.isError,
    retry() {
      for (const query of queries) query.retry();
      if (error) mutate();
    },
  };
}
