import { useSelector } from 'react-redux';
import type { RouteParams } from '@/app/shared/routes';
import { useOwnAccount } from '@/money/accounts/savedAccounts';
import { priceCoins, takeFee } from '@/money/fees';
import { useFees } from '@/money/gateways/useGateways';
import { useRateOfNow } from '@/money/prices/usePrice';
import { useAgreement } from '@/money/readings/useAgreement';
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
  const pair = `${ticker}_${money}`;
  const { shown, reading, holds } = useAgreement({
    fees: useFees({ gateway, action: 'SELL', pair }),
    price: useRateOfNow(ticker, money),
    account: useOwnAccount(account?.id),
  });
  const percentage = shown && Number(shown.fees.fee);
  const sellRate = shown?.price?.sell_rate;
  const paysToMercadoPago = gateway === 'mercadopago';
  return {
    money,
    pair,
    percentage,
    account: shown?.account,
    reading,
    holds,
    ...takeFee(amount, percentage ?? 0, 'coins'),
    sellRate,
    /** In money, at today's price: the sale is booked at that of its own moment. Nothing without a price. */
    proceeds: sellRate ? priceCoins(amount, sellRate, percentage ?? 0) : undefined,
    paysToMercadoPago,
    /** Somebody gets the money. */
    hasDestination: Boolean(paysToMercadoPago ? email : account),
  };
}
