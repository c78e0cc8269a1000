import { useSelector } from 'react-redux';
import type { RouteParams } from '@/app/shared/routes';
import { priceCoins, takeFee } from '@/money/fees';
import { useGatewayFee } from '@/money/gateways/useGateways';
import { useRate } from '@/money/prices/usePrice';
import { accountCurrencySelector } from '@/store/selectors';

/** What a sale whose money leaves for the customer's own account costs and brings. */
export function useGlobalSale({
  ticker,
  gateway,
  amount,
  email,
  account,
}: RouteParams['ConfirmCashOutGlobal']) {
  const money = useSelector(accountCurrencySelector) ?? '';
  const { percentage, ...feeReading } = useGatewayFee(gateway, 'SELL');
  const sellRate = useRate(ticker, money)?.sell_rate;
  const paysToMercadoPago = gateway === 'mercadopago';
  return {
    money,
    pair: `${ticker}_${money}`,
    percentage,
    feeReading,
    ...takeFee(amount, percentage ?? 0, 'coins'),
    sellRate,
    /** In money, at the price of this moment: the sale is booked at that of its own. Nothing without a price. */
    proceeds: sellRate ? priceCoins(amount, sellRate, percentage ?? 0) : undefined,
    paysToMercadoPago,
    /** Somebody gets the money. */
    hasDestination: Boolean(paysToMercadoPago ? email : account),
  };
}
