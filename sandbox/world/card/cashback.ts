import { Decimal } from 'decimal.js';
import { roundToCurrency } from '../books.ts';
import type { CountryCode } from '../countries.ts';
import type { Customer } from '../customers.ts';
import type { World } from '../world.ts';
import { type CardHolder, getCardHolder } from './holders.ts';

interface Policy {
  /** In percent of a purchase. `percentage_fiat` applies to payments in the country's currency. */
  percentage: number;
  percentage_fiat: number;
  /** Per month, in the country's currency. */
  limit: number;
  /**
   * The currencies in which the customer can choose to receive cashback. The first one is that of new cards,
   * because the offer of the card names it.
   */
  currencies: string[];
  /** Purchases that are paid in these currencies earn `percentage`. */
  earning: string[];
}

const earningCoins = ['BTC', 'ETH', 'ZQD', 'USDT', 'USDC', 'DAI'];

const policies: Partial<Record<CountryCode, Policy>> = {
  AR: {
    percentage: 8,
    percentage_fiat: 2,
    limit: 30_000,
    currencies: ['ZQD', 'BTC', 'ETH'],
    earning: earningCoins,
  },
};
/** The card service treats customers of all other countries like those of Brazil. */
const defaultPolicy: Policy = {
  percentage: 5,
  percentage_fiat: 1,
  limit: 150,
  currencies: ['ZARIZ'],
  earning: [...earningCoins, 'ZARIZ'],
};

export const getCashbackPolicy = (country: CountryCode): Policy => policies[country] ?? defaultPolicy;

export function getCashbackPercentage(currency: string, { account }: Customer): number {
  const { percentage, percentage_fiat, earning } = getCashbackPolicy(account.country);
  if (currency === account.currency) return percentage_fiat;
  return earning.includes(currency) ? percentage : 0;
}

const getStartOfMonth = (moment: number) => {
  const date = new Date(moment);
  return Date.UTC(date.getUTCFullYear(), date.getUTCMonth());
};

/** Returns the cashback since a moment, minus what was taken back, in the country's currency. */
function getCashbackSince(moment: number, { movements }: CardHolder): Decimal {
  const signs: Partial<Record<string, number>> = { cashback: 1, cashback_chargeback: -1 };
  return movements
    .filter(({ created_at }) => Date.parse(created_at) >= moment)
    .map(({ type, amount }) => new Decimal(amount).times(signs[type] ?? 0))
    .reduce((sum, cashback) => sum.plus(cashback), new Decimal(0));
}

/**
 * Totals are never negative, although a cancelled purchase of last month can take back more cashback than
 * this month has earned.
 */
export function getCashbackTotals(customer: Customer, world: World) {
  const holder = getCardHolder(customer, world);
  const getTotalSince = (moment: number) => Decimal.max(0, getCashbackSince(moment, holder)).toNumber();
  return {
    cashback_total_amount: getTotalSince(0),
    cashback_monthly_amount: getTotalSince(getStartOfMonth(world.clock.now())),
  };
}

/** Returns the cashback for a purchase, limited to what is left for the month. */
export function calculateCashback(
  amount: Decimal,
  currency: string,
  at: number,
  customer: Customer,
  world: World,
): Decimal {
  const { account } = customer;
  const exactCashback = amount.times(getCashbackPercentage(currency, customer)).div(100);
  const cashback = roundToCurrency(exactCashback, account.currency, Decimal.ROUND_HALF_UP);
  const monthlyLimit = new Decimal(getCashbackPolicy(account.country).limit);
  const cashbackThisMonth = getCashbackSince(getStartOfMonth(at), getCardHolder(customer, world));
  const remainingLimit = Decimal.max(0, monthlyLimit.minus(cashbackThisMonth));
  return Decimal.min(cashback, remainingLimit);
}
