import { useSelector } from 'react-redux';
import type { RouteParams } from '@/app/shared/routes';
import { useStoredBankAccount } from '@/money/accounts/savedAccounts';
import { calculateProceeds, calculateTradeCosts } from '@/money/fees';
import { useFees } from '@/money/gateways/useGateways';
import { useConfirmationRate } from '@/money/prices/usePrice';
import { useConfirmationValues } from '@/money/resources/useConfirmationValues';
import { accountCurrencySelector } from '@/store/selectors';

/** Loads fee and price of a sale paid out to the customer's own account, and calculates the proceeds. */
export function useCashOutGlobalSummary({
  ticker,
  gateway,
  amount,
  email,
  account,
}: RouteParams['ConfirmCashOutGlobal']) {
  const localCurrency = useSelector(accountCurrencySelector) ?? '';
  const pair = `${ticker}_${localCurrency}`;
  const { shown, loadState, isStillValid } = useConfirmationValues({
    fees: useFees({ gateway, action: 'SELL', pair }),
    price: useConfirmationRate(ticker, localCurrency),
    account: useStoredBankAccount(account?.id),
  });

  const fees = shown?.fees;
  const sellRate = shown?.price?.sell_rate;
  const paysToMercadoPago = gateway === 'mercadopago';
  return {
    money: localCurrency,
    pair,
    /** In coins. Undefined while the fee is loading. */
    costs: fees && calculateTradeCosts({ amount, moneyTicker: ticker, fees }),
    account: shown?.account,
    loadState,
    isStillValid,
    sellRate,
    /**
     * In the account's own currency, at the current price. The sale itself is booked at the price of the
     * moment when it is made. Undefined without a price.
     */
    proceeds: fees && sellRate ? calculateProceeds(amount, sellRate, fees.fee, localCurrency) : undefined,
    paysToMercadoPago,
    /** Whether it is known who receives the money. */
    hasDestination: Boolean(paysToMercadoPago ? email : account),
  };
}
