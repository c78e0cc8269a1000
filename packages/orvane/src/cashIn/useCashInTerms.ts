import {
  rateOf,
  useGetBalances,
  useGetRates,
  useGetTransactionsFee,
  useGetTransactionsGateways,
  useGetTransactionsLimits,
} from '../core/exchangeReads';
import { useUser } from '../core/user';
import { host } from '../host';
import { minPurchaseAmount } from './cashInModel';

const BALANCE = 'balance';

const commissionOf = (gateways: ReturnType<typeof useGetTransactionsGateways>['data']) =>
  gateways?.find(({ gateway }) => gateway === BALANCE)?.actions.find(({ action }) => action === 'BUY')?.fee;

/**
 * Loads everything that a purchase depends on. `terms` is undefined until all of it is loaded. `isLive` keeps
 * the price and the fees up to date, for the confirmation screen.
 */
export function useCashInTerms(isLive = false) {
  const { symbol } = useUser().selectedChain;
  const { currency = '' } = host.useCustomer();
  const balances = useGetBalances();
  const limits = useGetTransactionsLimits();
  const rates = useGetRates(isLive);
  const gateways = useGetTransactionsGateways(isLive);
  const networkFee = useGetTransactionsFee(isLive);
  const reads = [balances, limits, rates, gateways, networkFee];
  /** Whether the price and the fees are recent enough to buy at. */
  const areFresh = [rates, gateways, networkFee].every(({ isFresh }) => isFresh);
  const rate = rateOf(rates.data, symbol, currency);
  const commission = commissionOf(gateways.data);
  const limit =
    limits.data?.find(({ gateway }) => gateway === BALANCE)?.actions.find(({ action }) => action === 'SELL')
      ?.limits.min_amount ?? 0;
  const balance = balances.data?.find((held) => held.currency === currency)?.amount ?? '0';
  const { fee } = networkFee;
  const order = rate && commission && fee ? { rate, commission, fee, currency } : undefined;
  return {
    currency,
    terms: balances.data &&
      limits.data &&
      order && {
        ...order,
        balance,
        least: minPurchaseAmount(limit, { ...order, networkFee: order.fee.fee }),
      },
    isLoading: reads.some(({ isLoading }) => isLoading),
    areFresh,
    /** Loads the current fees. Rejects if they can't be loaded. */
    async fetchFees() {
      const [ofExchange, ofNetwork] = await Promise.all([gateways.fetchFresh(), networkFee.fetchFresh()]);
      return [commissionOf(ofExchange), ofNetwork?.fee];
    },
    /** Whether the price or the fees are missing or outdated, and a request has failed. */
    isError: !areFresh && reads.some(({ isError }) => isError),
    retry() {
      for (const read of reads) read.retry();
    },
  };
}
