import { toDecimal } from '@zelto/core-library';
import type { KnownDestination } from '@/app/shared/navigation';
import { countryCodes } from '@/lib/core/countries';
import { isOfferedAction } from '@/money/gateways/gatewayActions';
import { METHOD_ENABLED_GATEWAY_UY } from '@/store/constants/operations';
import type { Gateway } from '@/store/slices/gateways';

const { MEXICO, URUGUAY } = countryCodes;
const BANK_TRANSFER = 'bank-transfer';
const MERCADO_PAGO = 'mercadopago';

interface GlobalOperation {
  country: string | null | undefined;
  action: string | null | undefined;
  /** The coin, if it has already been chosen. */
  ticker?: string;
  /** The currency in which deposits are credited: a coin, or the account's own currency. */
  depositCurrency?: string | null;
  /** The account's own currency. */
  money?: string | null;
}

/**
 * In Mexico and Uruguay, `filterGateways` offers these for buying the deposit currency, and only Mercado Pago
 * for other coins.
 */
const DEPOSIT_CURRENCY_GATEWAYS = ['mercadopago-cash', BANK_TRANSFER, MERCADO_PAGO, 'mercadopago-card'];

/** Returns the offered gateways that are available for the operation in the customer's country. */
export function filterGateways<Method extends { gateway: string }>(
  offered: readonly Method[],
  { country, action, ticker, depositCurrency }: GlobalOperation,
): readonly Method[] {
  const filterByCoin = () => {
    const isDepositCurrency = ticker && ticker === depositCurrency;
    const coinGateways = isDepositCurrency ? DEPOSIT_CURRENCY_GATEWAYS : [MERCADO_PAGO];
    return offered.filter(({ gateway }) => coinGateways.includes(gateway));
  };
  if (country === MEXICO && action !== 'SELL') return filterByCoin();
  if (country === URUGUAY && action === 'BUY')
    return ticker ? filterByCoin() : METHOD_ENABLED_GATEWAY_UY('BUY', offered);
  // Purchases and sales out of the balance have screens of their own.
  return offered.filter(({ gateway }) => gateway !== 'balance');
}

/** Returns the gateways that are enabled for an operation and have a next screen. */
export function getAvailableGateways(
  gateways: readonly Gateway[],
  operation: GlobalOperation,
): readonly Gateway[] {
  const offeredGateways = gateways.filter(
    ({ gateway, actions }) =>
      isOfferedAction(actions, operation.action ?? '') && getScreenAfterMethod(gateway, operation),
  );
  return filterGateways(offeredGateways, operation);
}

/** Gateways that can pay out a sale. Only for these is there a screen that asks for the receiver. */
const PAYOUT_GATEWAYS = [BANK_TRANSFER, MERCADO_PAGO];

/** Returns the screen that follows the choice of a gateway; undefined if there is none. */
export function getScreenAfterMethod(
  gateway: string,
  { country, action, ticker, depositCurrency, money }: GlobalOperation,
): KnownDestination | undefined {
  if (action === 'SELL') {
    if (!PAYOUT_GATEWAYS.includes(gateway)) return undefined;
    return ticker
      ? { name: 'CashOutAmountGlobal', params: { ticker, gateway } }
      : { name: 'SelectCryptoGlobal', params: { action, gateway } };
  }

  const isMercadoPago = gateway.startsWith(MERCADO_PAGO);
  // Bank transfers are credited in the deposit currency. If that is the account's own currency, the customer
  // doesn't choose a coin.
  const isCreditedAsMoney = gateway === BANK_TRANSFER && Boolean(money) && depositCurrency === money;
  const needsCoin = isMercadoPago || (country === URUGUAY && !isCreditedAsMoney);
  if (action === 'BUY' && !ticker && needsCoin)
    return { name: 'SelectCryptoGlobal', params: { action, gateway } };

  const params = { gateway, currency: ticker };
  if (isMercadoPago) return { name: 'BuyCryptoDirectBuyAmount', params };
  return action === 'BUY' ? { name: 'BuyCryptoDirectBuyBankData', params } : undefined;
}

/** Returns the screen that follows the choice of a coin. `gateway` is set if it was chosen first. */
export function getScreenAfterCoin(
  ticker: string,
  gateway: string | undefined,
  { country, action }: GlobalOperation,
): KnownDestination {
  // After this choice, sales in Uruguay are paid out by bank transfer.
  const payoutGateway = country === URUGUAY ? BANK_TRANSFER : gateway;
  if (action === 'SELL' && payoutGateway)
    return { name: 'CashOutAmountGlobal', params: { ticker, gateway: payoutGateway } };

  const params = { gateway, currency: ticker };
  if (gateway === MERCADO_PAGO || gateway === 'mercadopago-cash')
    return { name: 'BuyCryptoDirectBuyAmount', params };
  if (country === URUGUAY && gateway === BANK_TRANSFER) return { name: 'BuyCryptoDirectBuyBankData', params };
  return { name: 'GlobalMethods', params: { action: action ?? undefined, currency: ticker } };
}

interface Sale {
  /** Number of coins, in plain digits. */
  amount: string;
  /** Undefined while the balance is loading. */
  balance?: string;
  /** Price of one coin. Without it the limits, which are in the account's own currency, aren't checked. */
  sellRate?: string;
  minAmount: number | null;
  maxAmount?: number;
}

type SaleProblem = { kind: 'balance' } | { kind: 'minimum' | 'maximum'; bound: number };

/**
 * Returns why the coins can't be sold; undefined if they can. The limits are in the account's own currency.
 */
export function findSaleProblem({
  amount,
  balance,
  sellRate,
  minAmount,
  maxAmount,
}: Sale): SaleProblem | undefined {
  const coins = toDecimal(amount);
  if (coins.isZero()) return undefined;
  if (balance !== undefined && coins.gt(balance)) return { kind: 'balance' };

  if (sellRate === undefined) return undefined;
  const localValue = coins.times(sellRate);
  if (minAmount !== null && localValue.lt(minAmount)) return { kind: 'minimum', bound: minAmount };
  if (maxAmount !== undefined && localValue.gt(maxAmount)) return { kind: 'maximum', bound: maxAmount };
  return undefined;
}
