import {
  findRate,
  useGetBalances,
  useGetRates,
  useGetTransactionsFee,
  useGetTransactionsGateways,
  useGetTransactionsLimits,
} from '../core/exchangeReads';
import { useUser } from '../core/user';
import { host } from '../host';

/** The gateway for purchases that are paid from the customer's balance. */
const BALANCE_GATEWAY = 'balance';

function getCommission(gateways: ReturnType<typeof useGetTransactionsGateways>['data']) {
  const balanceGateway = gateways?.find(({ gateway }) => gateway === BALANCE_GATEWAY);
  return balanceGateway?.actions.find(({ action }) => action === 'BUY')?.fee;
}

/** Returns the exchange's minimum for sales, which also applies to purchases for the wallet. */
function getMinAmount(limits: ReturnType<typeof useGetTransactionsLimits>['data']): number {
  const balanceGateway = limits?.find(({ gateway }) => gateway === BALANCE_GATEWAY);
  return balanceGateway?.actions.find(({ action }) => action === 'SELL')?.limits.min_amount ?? 0;
}

/**
 * Loads everything that a purchase depends on. `terms` is undefined until all of it is loaded. `isLive` keeps
 * the price and the fees up to date, for the confirmation screen.
 */
export function useCashInTerms({ isLive = false } = {}) {
  const { symbol } = useUser().selectedChain;
  const { currency = '' } = host.useCustomer();
  const balances = useGetBalances();
  const limits = useGetTransactionsLimits();
  const rates = useGetRates(isLive);
  const gateways = useGetTransactionsGateways(isLive);
  const networkFee = useGetTransactionsFee(isLive);
  const queries = [balances, limits, rates, gateways, networkFee];
  /** Whether the price and the fees are recent enough to buy at. */
  const areFresh = [rates, gateways, networkFee].every(({ isFresh }) => isFresh);

  const getTerms = () => {
    const rate = findRate(rates.data, symbol, currency);
    const commission = getCommission(gateways.data);
    const { fee } = networkFee;
    if (!balances.data || !limits.data || !rate || !commission || !fee) return undefined;
    const balance = balances.data.find((entry) => entry.currency === currency)?.amount ?? '0';
    return { rate, commission, fee, balance, least: getMinAmount(limits.data) };
  };

  return {
    currency,
    terms: getTerms(),
    isLoading: queries.some(({ isLoading }) => isLoading),
    areFresh,
    /** Loads the current fees. Rejects if they can't be loaded. */
    async fetchFees() {
      const [currentGateways, currentNetworkFee] = await Promise.all([
        gateways.fetchFresh(),
        networkFee.fetchFresh(),
      ]);
      return [getCommission(currentGateways), currentNetworkFee?.fee];
    },
    /** Whether the price or the fees are missing or outdated, and a request has failed. */
    isError: !areFresh && queries.some(({ isError }) => isError),
    retry() {
      for (const query of queries) query.retry();
    },
  };
}
