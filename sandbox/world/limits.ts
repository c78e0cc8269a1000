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
const dollarLimits = { min: 1, max: 10_000, daily: 20_000, monthly: 100_000, annual: 600_000 };
const countLimits: Record<Period, number> = { daily: 100, monthly: 1_000, annual: 5_000 };

/** Stands in place of a gateway for the limits that apply to an action across all gateways. */
const globalGateway = 'global';
const globalActions: GatewayAction[] = ['DEPOSIT', 'WITHDRAWAL', 'BUY', 'SELL', 'SWAP'];

interface Movement {
  gateway: string;
  action: GatewayAction;
  /** In the currency of the action's limits. */
  amount: Decimal;
  at: number;
}

const movements = createCustomerState((): Movement[] => []);

/** Swaps are limited in dollars, everything else in the money of the customer's country. */
export function limitCurrency(customer: Customer, action: GatewayAction): string {
  return action === 'SWAP' ? 'USD' : countries[customer.account.country].fiat;
}

/** Converts dollars, rounded to two significant digits so that the limit is easy to remember. */
function inCurrency(dollars: number, currency: string): number {
  return new Decimal(dollars)
    .div(currencies.get(currency)?.usd ?? 1)
    .toSignificantDigits(2)
    .toNumber();
}

function startOf(period: Period, now: number): number {
  const date = new Date(now);
  const month = period === 'annual' ? 0 : date.getUTCMonth();
  return Date.UTC(date.getUTCFullYear(), month, period === 'daily' ? date.getUTCDate() : 1);
}

function usedIn(period: Period, gateway: string, action: GatewayAction, customer: Customer, world: World) {
  const start = startOf(period, world.clock.now());
  const counted = movements(customer, world).filter(
    (movement) =>
      movement.action === action &&
      movement.at >= start &&
      [globalGateway, movement.gateway].includes(gateway),
  );
  return {
    amount: counted.reduce((sum, { amount }) => sum.plus(amount), new Decimal(0)),
    count: counted.length,
  };
}

/** The limits for receiving: −1 stands for no limit. */
const unlimited = (() => {
  const none = Object.fromEntries(
    periods.flatMap((period) => [
      [`${period}_amount`, -1],
      [`${period}_qty`, -1],
    ]),
  );
  return { limits: { min_amount: -1, max_amount: -1, ...none }, remaining: none };
})();

function describeLimit(gateway: string, action: GatewayAction, customer: Customer, world: World) {
  const currency = limitCurrency(customer, action);
  if (action === 'RECEIVE')
    return { action, currency, display_currency: currency, schema: 'FULL', ...unlimited };
  const limits: Record<string, number> = {
    min_amount: inCurrency(dollarLimits.min, currency),
    max_amount: inCurrency(dollarLimits.max, currency),
  };
  const remaining: Record<string, number> = {};
  for (const period of periods) {
    const used = usedIn(period, gateway, action, customer, world);
    const amount = inCurrency(dollarLimits[period], currency);
    limits[`${period}_amount`] = amount;
    limits[`${period}_qty`] = countLimits[period];
    remaining[`${period}_amount`] = Decimal.max(0, used.amount.neg().plus(amount)).toNumber();
    remaining[`${period}_qty`] = Math.max(0, countLimits[period] - used.count);
  }
  return { action, currency, display_currency: currency, schema: 'FULL', limits, remaining };
}

export function listLimits(customer: Customer, world: World) {
  const rows = [
    { gateway: globalGateway, actions: globalActions },
    ...gateways[customer.account.country].map(({ gateway, fees }) => ({
      gateway,
      actions: Object.keys(fees) as GatewayAction[],
    })),
    // Transfers between the wallet and the trading account. Customers can't choose this gateway for sending.
    { gateway: 'zelto-trade', actions: ['SEND', 'RECEIVE'] as const },
  ];
  return rows.map(({ gateway, actions }) => ({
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
  const rows = [gateway, ...(globalActions.includes(action) ? [globalGateway] : [])];
  for (const row of rows) {
    const { currency, limits, remaining } = describeLimit(row, action, customer, world);
    if (amount.lt(limits.min_amount ?? 0)) {
      const least = `${limits.min_amount} ${currency}`;
      throw new Refusal(
        400,
        localize(customer.language, {
          es: `El mínimo es ${least}.`,
          pt: `O mínimo é ${least}.`,
          en: `The minimum is ${least}.`,
        }),
      );
    }
    if (amount.gt(limits.max_amount ?? 0)) throw new Refusal(409, 'Operation limit exceeded');
    for (const period of periods)
      if (amount.gt(remaining[`${period}_amount`] ?? 0) || remaining[`${period}_qty`] === 0)
        throw new Refusal(409, `${period[0]?.toUpperCase()}${period.slice(1)} limit exceeded`);
  }
}

/** Counts a payment towards the limits. Returns a function that undoes this, for payments that fail. */
export function countTowardsLimits(
  movement: Omit<Movement, 'at'>,
  customer: Customer,
  world: World,
): () => void {
  const counted = { ...movement, at: world.clock.now() };
  const all = movements(customer, world);
  all.push(counted);
  return () => all.splice(all.indexOf(counted), 1);
}
