import { Decimal } from 'decimal.js';
import { Refusal } from '../http/refusal.ts';
import { currencies } from './currencies.ts';

/** Accounts that belong to no customer. Only these may have a negative balance. */
export const house = {
  /** The exchange's own stock, against which customers trade. */
  stock: 'house:stock',
  fees: 'house:fees',
  /** Money that has left a customer's balance and hasn't arrived yet. */
  transit: 'house:transit',
  /** Everything outside the exchange, such as banks and networks. */
  outside: 'house:outside',
} as const;

/**
 * Returns the account for a customer's money in trading or DeFi. The account of the main balance is the
 * customer's own id.
 */
export const getSideAccount = (customerId: string, place: 'trade' | 'defi'): string =>
  `${customerId}:${place}`;

export interface Entry {
  from: string;
  to: string;
  currency: string;
  amount: Decimal;
}

/**
 * Double-entry books that count in the smallest unit of each currency. Money only moves from one account to
 * another, so the balances of a currency always add up to zero.
 */
export class Books {
  /** Balances in smallest units, by `getKey`. */
  readonly #units = new Map<string, bigint>();

  balance(account: string, currency: string): Decimal {
    return fromUnits(this.#getUnits(account, currency), currency);
  }

  /** Books all entries. If an account doesn't have enough money, throws and books none. */
  post(entries: Entry[]): void {
    const newBalances = new Map<string, bigint>();
    const add = (account: string, currency: string, units: bigint) => {
      const key = getKey(account, currency);
      const balance = newBalances.get(key) ?? this.#getUnits(account, currency);
      newBalances.set(key, balance + units);
    };
    for (const { from, to, currency, amount } of entries) {
      const units = toUnits(amount, currency);
      add(from, currency, -units);
      add(to, currency, units);
    }
    for (const [key, units] of newBalances) {
      const canBeNegative = key.startsWith('house:');
      if (units < 0n && !canBeNegative) throw new Refusal(400, { amount: ['Insufficient balance'] });
    }
    for (const [key, units] of newBalances) this.#units.set(key, units);
  }

  /** Returns the balances of all accounts in a currency, including the negative ones. */
  amounts(currency: string): Decimal[] {
    return [...this.#units]
      .filter(([key]) => key.endsWith(`|${currency}`))
      .map(([, units]) => fromUnits(units, currency));
  }

  #getUnits(account: string, currency: string): bigint {
    return this.#units.get(getKey(account, currency)) ?? 0n;
  }
}

const getKey = (account: string, currency: string) => `${account}|${currency}`;

function getDecimals(ticker: string): number {
  const currency = currencies.get(ticker);
  if (!currency) throw new Refusal(400, { currency: [`There is no currency "${ticker}".`] });
  return currency.decimals;
}

/** Converts an amount to smallest units. Throws if it is negative or has more decimals than the currency. */
export function toUnits(amount: Decimal, currency: string): bigint {
  const decimals = getDecimals(currency);
  if (amount.lt(0) || amount.decimalPlaces() > decimals)
    throw new Refusal(400, { amount: [`${currency} has ${decimals} decimals.`] });
  return BigInt(amount.toFixed(decimals).replace('.', ''));
}

function fromUnits(units: bigint, currency: string): Decimal {
  return new Decimal(`${units}e-${getDecimals(currency)}`);
}

/** Rounds an amount to the decimals of its currency: down, unless `rounding` says otherwise. */
export function roundToCurrency(
  amount: Decimal,
  currency: string,
  rounding: Decimal.Rounding = Decimal.ROUND_DOWN,
): Decimal {
  return amount.toDecimalPlaces(getDecimals(currency), rounding);
}

/** Rounds what a customer is charged: up, in the exchange's favour. */
export function roundUpToCurrency(amount: Decimal, currency: string): Decimal {
  return roundToCurrency(amount, currency, Decimal.ROUND_UP);
}

/** Writes an amount with all decimals of its currency, rounded half up. */
export const formatInCurrency = (amount: Decimal, currency: string): string =>
  amount.toFixed(getDecimals(currency), Decimal.ROUND_HALF_UP);

/** Calculates a fee as a percentage of an amount. Only the result is rounded, half up. */
export function calculateFee(amount: Decimal, percent: Decimal.Value, currency: string): Decimal {
  return roundToCurrency(amount.times(percent).div(100), currency, Decimal.ROUND_HALF_UP);
}
