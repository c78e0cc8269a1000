import { Decimal } from 'decimal.js';
import { localize } from '../http/localize.ts';
import { Refusal } from '../http/refusal.ts';
import { countries } from './countries.ts';
import { currencies } from './currencies.ts';
import type { Customer } from './customers.ts';
import { type GatewayAction, gateways } from './gateways.ts';
import { createCustomerState } from './state.ts';
import type { World } from './world.ts';

const periods = ['daily', 'monthly', 'annual'] as const;
type Period = (typeof periods)[number];

/** In dollars, and the same for all customers. */
const usdLimits = { min: 1, max: 10_000, daily: 20_000, monthly: 100_000, annual: 600_000 };
const countLimits: Record<Period, number> = { daily: 100, monthly: 1_000, annual: 5_000 };

/** Stands in place of a gateway for the limits that apply to an action across all gateways. */
const GLOBAL_GATEWAY = 'global';
const actionsWithGlobalLimit: GatewayAction[] = ['DEPOSIT', 'WITHDRAWAL', 'BUY', 'SELL', 'SWAP'];

interface Movement {
  gateway: string;
  action: GatewayAction;
  /** In the currency of the action's limits. */
  amount: Decimal;
  at: number;
}

/** The payments that count towards a customer's limits. */
const getMovements = createCustomerState((): Movement[] => []);

/** Swaps are limited in dollars, everything else in the money of the customer's country. */
export function getLimitCurrency(customer: Customer, action: GatewayAction): string {
  return action === 'SWAP' ? 'USD' : countries[customer.account.country].fiat;
}

/** Converts dollars, rounded to two significant digits so that the limit is easy to remember. */
function convertLimit(dollars: number, currency: string): number {
  const usdPrice = currencies.get(currency)?.usdPrice ?? 1;
  return new Decimal(dollars).div(usdPrice).toSignificantDigits(2).toNumber();
}

function getStartOfPeriod(period: Period, now: number): number {
  const date = new Date(now);
  const month = period === 'annual' ? 0 : date.getUTCMonth();
  const day = period === 'daily' ? date.getUTCDate() : 1;
  return Date.UTC(date.getUTCFullYear(), month, day);
}

/** Returns the total and number of the customer's payments in the current day, month or year. */
function getUsage(period: Period, gateway: string, action: GatewayAction, customer: Customer, world: World) {
  const startOfPeriod = getStartOfPeriod(period, world.clock.now());
  const movements = getMovements(customer, world).filter(
    (movement) =>
      movement.action === action &&
      movement.at >= startOfPeriod &&
      (gateway === GLOBAL_GATEWAY || gateway === movement.gateway),
  );
  return {
    amount: movements.reduce((sum, { amount }) => sum.plus(amount), new Decimal(0)),
    count: movements.length,
  };
}

const NO_LIMIT = -1;
const noPeriodLimits = Object.fromEntries(
  periods.flatMap((period) => [
    [`${period}_amount`, NO_LIMIT],
    [`${period}_qty`, NO_LIMIT],
  ]),
);

function describeLimit(gateway: string, action: GatewayAction, customer: Customer, world: World) {
  const currency = getLimitCurrency(customer, action);
  const commonFields = { action, currency, display_currency: currency, schema: 'FULL' };
  if (action === 'RECEIVE')
    return {
      ...commonFields,
      limits: { min_amount: NO_LIMIT, max_amount: NO_LIMIT, ...noPeriodLimits },
      remaining: noPeriodLimits,
    };
  const limits: Record<string, number> = {
    min_amount: convertLimit(usdLimits.min, currency),
    max_amount: convertLimit(usdLimits.max, currency),
  };
  const remaining: Record<string, number> = {};
  for (const period of periods) {
    const usage = getUsage(period, gateway, action, customer, world);
    const amountLimit = new Decimal(convertLimit(usdLimits[period], currency));
    const countLimit = countLimits[period];
    limits[`${period}_amount`] = amountLimit.toNumber();
    limits[`${period}_qty`] = countLimit;
    remaining[`${period}_amount`] = Decimal.max(0, amountLimit.minus(usage.amount)).toNumber();
    remaining[`${period}_qty`] = Math.max(0, countLimit - usage.count);
  }
  return { ...commonFields, limits, remaining };
}

export function listLimits(customer: Customer, world: World) {
  const gatewayActions = [
    { gateway: GLOBAL_GATEWAY, actions: actionsWithGlobalLimit },
    ...gateways[customer.account.country].map(({ gateway, fees }) => ({
      gateway,
      actions: Object.keys(fees) as GatewayAction[],
    })),
    // Transfers between the wallet and the trading account. Customers can't choose this gateway for sending.
    { gateway: 'zelto-trade', actions: ['SEND', 'RECEIVE'] as const },
  ];
  return gatewayActions.map(({ gateway, actions }) => ({
    gateway,
    actions: actions.map((action) => describeLimit(gateway, action, customer, world)),
  }));
}

/** Refuses a payment outside the customer's limits. `amount` is in the currency of the action's limits. */
export function checkLimits(
  { gateway, action, amount }: Omit<Movement, 'at'>,
  customer: Customer,
  world: World,
): void {
  const limitingGateways = actionsWithGlobalLimit.includes(action) ? [gateway, GLOBAL_GATEWAY] : [gateway];
  for (const limitingGateway of limitingGateways) {
    const { currency, limits, remaining } = describeLimit(limitingGateway, action, customer, world);
    if (amount.lt(limits.min_amount ?? 0)) {
      const minimum = `${limits.min_amount} ${currency}`;
      const message = localize(customer.language, {
        es: `El mínimo es ${minimum}.`,
        pt: `O mínimo é ${minimum}.`,
        en: `The minimum is ${minimum}.`,
      });
      throw new Refusal(400, message);
    }
    if (amount.gt(limits.max_amount ?? 0)) throw new Refusal(409, 'Operation limit exceeded');
    for (const period of periods) {
      const isAmountExceeded = amount.gt(remaining[`${period}_amount`] ?? 0);
      const isCountExceeded = remaining[`${period}_qty`] === 0;
      const periodName = `${period[0]?.toUpperCase()}${period.slice(1)}`;
      if (isAmountExceeded || isCountExceeded) throw new Refusal(409, `${periodName} limit exceeded`);
    }
  }
}

/** Counts a payment towards the limits. Returns a function that undoes this, for payments that fail. */
export function countTowardsLimits(
  movement: Omit<Movement, 'at'>,
  customer: Customer,
  world: World,
): () => void {
  const countedMovement = { ...movement, at: world.clock.now() };
  const movements = getMovements(customer, world);
  movements.push(countedMovement);
  return () => movements.splice(movements.indexOf(countedMovement), 1);
}
