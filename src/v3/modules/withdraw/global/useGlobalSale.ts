import { useSelector } from 'react-redux';
import { findGatewayAction } from '@/money/gateways/gatewayActions';
import { takeFee } from '@/money/limits/amountModel';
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
  const percentage = useSelector((state: RootState) =>
    Number(findGatewayAction(state.gateways.allGatewaysData, gateway ?? '', 'SELL')?.fee ?? 0),
  );
  const coins = String(amount ?? '0');
  return {
    money,
    ticker,
    gateway: gateway ?? '',
    pair: currency_pair ?? `${ticker}_${money}`,
    /** In plain digits. */
    amount: coins,
    percentage,
    ...takeFee(coins, percentage),
    sellRate: useRate(ticker, money)?.sell_rate,
    email: email ?? '',
    account: accountSelected as BankAccount | null,
    paysToMercadoPago: gateway === 'mercadopago',
  };
}
