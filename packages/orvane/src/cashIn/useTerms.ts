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
import { leastPurchase } from './cashInModel';

const BALANCE = 'balance';

const commissionOf = (gateways: ReturnType<typeof useGetTransactionsGateways>['data']) =>
  gateways?.find(({ gateway }) => gateway === BALANCE)?.actions.find(({ action }) => action === 'BUY')?.fee;

/** Everything that a purchase depends on. Until all of it is loaded nothing can be bought. `isLive`: for its confirmation. */
export function useTerms(isLive = false) {
  const { symbol } = useUser().selectedChain;
  const { currency = '' } = host.useCustomer();
  const balances = useGetBalances();
  const limits = useGetTransactionsLimits();
  const rates = useGetRates(isLive);
  const gateways = useGetTransactionsGateways(isLive);
  const networkFee = useGetTransactionsFee(isLive);
  const reads = [balances, limits, rates, gateways, networkFee];
  /** Whether somebody may still buy at them. */
  const areCurrent = [rates, gateways, networkFee].every(({ isCurrent }) => isCurrent);
  const rate = rateOf(rates.data, symbol, currency);
  const commission = commissionOf(gateways.data);
  const limit =
    limits.data?.find(({ gateway }) => gateway === BALANCE)?.actions.find(({ action }) => action === 'SELL')
      ?.limits.min_amount ?? 0;
  const balance = balances.data?.find((held) => held.currency === currency)?.amount ?? '0';
  const { fee } = networkFee;
  const order = rate && commission && fee ? { rate, commission, fee } : undefined;
  return {
    currency,
    terms: balances.data &&
      limits.data &&
      order && { ...order, balance, least: leastPurchase(limit, { ...order, networkFee: order.fee.fee }) },
    isLoading: reads.some(({ isLoading }) => isLoading),
    areCurrent,
    /** The fees of now. Rejects when nobody can say. */
    async readFees() {
      const [ofExchange, ofNetwork] = await Promise.all([gateways.readNow(), networkFee.readNow()]);
      return [commissionOf(ofExchange), ofNetwork?.fee];
    },
    /** They couldn't be renewed. */
    hasFailed: !areCurrent && reads.some(({ isFailing }) => isFailing),
    retry() {
      for (const read of reads) read.retry();
    },
  };
}
