import { useSelector } from 'react-redux';
import { priceCoins, takeFee } from '@/money/fees';
import { useGatewayFee } from '@/money/gateways/useGateways';
import { useRate } from '@/money/prices/usePrice';
import type { RootState } from '@/store/rootReducer';
import { accountCurrencySelector } from '@/store/selectors';
import type { BankAccount } from '@/store/slices/bankAccounts';

/** The sale in progress whose money leaves for the customer's own account. */
export function useGlobalSale() {
  const money = useSelector(accountCurrencySelector) ?? '';
  const {
    ticker = '',
    gateway,
    currency_pair,
    amount,
    email,
    accountSelected,
  } = useSelector((state: RootState) => state.ops);
  const { percentage, ...feeReading } = useGatewayFee(gateway ?? '', 'SELL');
  const coins = String(amount ?? '0');
  const sellRate = useRate(ticker, money)?.sell_rate;
  const account = accountSelected as BankAccount | null;
  const paysToMercadoPago = gateway === 'mercadopago';
  return {
    money,
    ticker,
    gateway: gateway ?? '',
    pair: currency_pair ?? `${ticker}_${money}`,
    /** In plain digits. */
    amount: coins,
    percentage,
    feeReading,
    ...takeFee(coins, percentage ?? 0, 'coins'),
    sellRate,
    /** In money, at the price of this moment: the sale is booked at that of its own. Nothing without a price. */
    proceeds: sellRate ? priceCoins(coins, sellRate, percentage ?? 0) : undefined,
    email: email ?? '',
    account,
    paysToMercadoPago,
    /** Somebody gets the money. */
    hasDestination: Boolean(paysToMercadoPago ? email : account),
  };
}
