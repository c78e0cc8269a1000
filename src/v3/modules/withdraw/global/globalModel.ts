import { toDecimal } from '@zelto/core-library';
import type { KnownDestination } from '@/app/shared/navigation';
import { countryCodes } from '@/lib/core/basics';
import { isOfferedAction } from '@/money/gateways/gatewayActions';
import { METHOD_ENABLED_GATEWAY_UY } from '@/store/constants/operations';
import type { Gateway } from '@/store/slices/gateways';

const { MEXICO, URUGUAY } = countryCodes;
const BANK_TRANSFER = 'bank-transfer';
const MERCADO_PAGO = 'mercadopago';

interface GlobalOperation {
  country: string | null | undefined;
  action: string | null | undefined;
  /** The coin, when it is chosen already. */
  ticker?: string;
  /** What the customer's deposits are turned into: a coin, or the account's own money. */
  depositCurrency?: string | null;
  money?: string | null;
}

/** Coins that deposits become can be paid in more ways than the others. */
const forDepositCurrency = ['mercadopago-cash', BANK_TRANSFER, MERCADO_PAGO, 'mercadopago-card'];

/** Of the gateways that offer an operation, those that the country has for it. */
export function chooseMethods<Method extends { gateway: string }>(
  offered: readonly Method[],
  { country, action, ticker, depositCurrency }: GlobalOperation,
): readonly Method[] {
  const ofCoin = () => {
    const group = ticker && ticker === depositCurrency ? forDepositCurrency : [MERCADO_PAGO];
    return offered.filter(({ gateway }) => group.includes(gateway));
  };
  if (country === MEXICO && action !== 'SELL') return ofCoin();
  if (country === URUGUAY && action === 'BUY')
    return ticker ? ofCoin() : METHOD_ENABLED_GATEWAY_UY('BUY', offered);
  // Purchases and sales out of the balance have screens of their own.
  return offered.filter(({ gateway }) => gateway !== 'balance');
}

/** The ways in which an operation can go on today. */
export const openMethods = (gateways: readonly Gateway[], operation: GlobalOperation): readonly Gateway[] =>
  chooseMethods(
    gateways.filter(
      ({ gateway, actions }) =>
        isOfferedAction(actions, operation.action ?? '') && screenAfterMethod(gateway, operation),
    ),
    operation,
  );

/** Those whose receiver the screens of a sale ask for. */
const PAID_SALES = [BANK_TRANSFER, MERCADO_PAGO];

/** Where an operation goes on with a gateway; nothing for one that leads nowhere. */
export function screenAfterMethod(
  gateway: string,
  { country, action, ticker, depositCurrency, money }: GlobalOperation,
): KnownDestination | undefined {
  if (action === 'SELL') {
    if (!PAID_SALES.includes(gateway)) return undefined;
    return ticker
      ? { name: 'CashOutAmountGlobal', params: { ticker, gateway } }
      : { name: 'SelectCryptoGlobal', params: { action, gateway } };
  }
  // A transfer arrives as the deposit currency: there is a coin to choose only when that is one.
  const staysMoney = gateway === BANK_TRANSFER && Boolean(money) && depositCurrency === money;
  const isPaidThere = gateway.startsWith(MERCADO_PAGO);
  if (action === 'BUY' && !ticker && (isPaidThere || (country === URUGUAY && !staysMoney)))
    return { name: 'SelectCryptoGlobal', params: { action, gateway } };
  const params = { gateway, currency: ticker };
  if (isPaidThere) return { name: 'BuyCryptoDirectBuyAmount', params };
  return action === 'BUY' ? { name: 'BuyCryptoDirectBuyBankData', params } : undefined;
}

/** The same once a coin has been chosen; `gateway` is the one chosen before, if there was one. */
export function screenAfterCoin(
  ticker: string,
  gateway: string | undefined,
  { country, action }: GlobalOperation,
): KnownDestination {
  const paidBy = country === URUGUAY ? BANK_TRANSFER : gateway;
  if (action === 'SELL' && paidBy)
    return { name: 'CashOutAmountGlobal', params: { ticker, gateway: paidBy } };
  const params = { gateway, currency: ticker };
  if (gateway === MERCADO_PAGO || gateway === 'mercadopago-cash')
    return { name: 'BuyCryptoDirectBuyAmount', params };
  if (country === URUGUAY && gateway === BANK_TRANSFER) return { name: 'BuyCryptoDirectBuyBankData', params };
  return { name: 'GlobalMethods', params: { action: action ?? undefined, currency: ticker } };
}

interface Sale {
  /** Coins, in plain digits. */
  amount: string;
  /** Nothing while nobody knows it. */
  balance?: string;
  /** Money for one coin; without it nobody can say what the limits allow. */
  sellRate?: string;
  minAmount: number | null;
  maxAmount?: number;
}

type SaleProblem = { kind: 'balance' } | { kind: 'minimum' | 'maximum'; bound: number };

/** Why so many coins can't be sold. The limits are in money. */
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
  const worth = coins.times(sellRate);
  if (minAmount !== null && worth.lt(minAmount)) return { kind: 'minimum', bound: minAmount };
  if (maxAmount !== undefined && worth.gt(maxAmount)) return { kind: 'maximum', bound: maxAmount };
  return undefined;
}
