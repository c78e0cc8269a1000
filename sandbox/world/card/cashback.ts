import { Decimal } from 'decimal.js';
import { roundToCurrency } from '../books.ts';
import type { CountryCode } from '../countries.ts';
import type { Customer } from '../customers.ts';
import type { World } from '../world.ts';
import { type CardHolder, holderOf } from './holders.ts';

interface Policy {
  /** In percent of a purchase. `percentage_fiat` applies to payments in the country's currency. */
  percentage: number;
  percentage_fiat: number;
  /** Per month, in the country's currency. */
  limit: number;
  /** The currencies in which the customer can choose to receive cashback. */
  currencies: string[];
  /** Purchases that are paid in these currencies earn `percentage`. */
  earning: string[];
}

const coins = ['BTC', 'ETH', 'ZQD', 'USDT', 'USDC', 'DAI'];

const policies: Partial<Record<CountryCode, Policy>> = {
  AR: { percentage: 8, percentage_fiat: 2, limit: 30_000, currencies: ['BTC', 'ETH', 'ZQD'], earning: coins },
};
/** The card service treats customers of all other countries like those of Brazil. */
const brazil: Policy = {
  percentage: 5,
  percentage_fiat: 1,
  limit: 150,
  currencies: ['ZARIZ'],
  earning: [...coins, 'ZARIZ'],
};

export const policyOf = (country: CountryCode): Policy => policies[country] ?? brazil;

export function cashbackPercentage(currency: string, { account }: Customer): number {
  const { percentage, percentage_fiat, earning } = policyOf(account.country);
  if (currency === account.currency) return percentage_fiat;
  return earning.includes(currency) ? percentage : 0;
}

const startOfMonth = (now: number) => {
  const date = new Date(now);
  return Date.UTC(date.getUTCFullYear(), date.getUTCMonth());
};

/** Returns the cashback since a moment, minus what was taken back, in the country's currency. */
function cashbackSince(moment: number, { movements }: CardHolder): Decimal {
  const signs: Partial<Record<string, number>> = { cashback: 1, cashback_chargeback: -1 };
  return movements
    .filter(({ created_at }) => Date.parse(created_at) >= moment)
    .reduce((sum, { type, amount }) => sum.plus(new Decimal(amount).times(signs[type] ?? 0)), new Decimal(0));
}

/**
 * Totals are never negative, although a cancelled purchase of last month can take back more cashback than
 * this month has earned.
 */
export function cashbackTotals(customer: Customer, world: World) {
  const holder = holderOf(customer, world);
  const totalSince = (since: number) => Decimal.max(0, cashbackSince(since, holder)).toNumber();
  return {
    cashback_total_amount: totalSince(0),
    cashback_monthly_amount: totalSince(startOfMonth(world.clock.now())),
  };
}

/** Returns the cashback for a purchase, limited to what is left for the month. */
export function cashbackFor(
  amount: Decimal,
  currency: string,
  at: number,
  customer: Customer,
  world: World,
): Decimal {
  const share = amount.times(cashbackPercentage(currency, customer)).div(100);
  const earned = roundToCurrency(share, customer.account.currency, Decimal.ROUND_HALF_UP);
  const before = cashbackSince(startOfMonth(at), holderOf(customer, world));
  const left = Decimal.max(0, new Decimal(policyOf(customer.account.country).limit).minus(before));
  return Decimal.min(earned, left);
}
