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
export const sideAccount = (customerId: string, place: 'trade' | 'defi'): string => `${customerId}:${place}`;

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
  readonly #units = new Map<string, bigint>();

  balance(account: string, currency: string): Decimal {
    return fromUnits(this.#unitsOf(account, currency), currency);
  }

  /** Books all entries. If an account doesn't have enough money, throws and books none. */
  post(entries: Entry[]): void {
    const after = new Map<string, bigint>();
    const add = (account: string, currency: string, units: bigint) => {
      const key = keyOf(account, currency);
      after.set(key, (after.get(key) ?? this.#unitsOf(account, currency)) + units);
    };
    for (const { from, to, currency, amount } of entries) {
      const units = toUnits(amount, currency);
      add(from, currency, -units);
      add(to, currency, units);
    }
    for (const [key, units] of after)
      if (units < 0n && !key.startsWith('house:'))
        throw new Refusal(400, { amount: ['Insufficient balance'] });
    for (const [key, units] of after) this.#units.set(key, units);
  }

  /** Returns the balances of all accounts in a currency, including the negative ones. */
  amounts(currency: string): Decimal[] {
    return [...this.#units]
      .filter(([key]) => key.endsWith(`|${currency}`))
      .map(([, units]) => fromUnits(units, currency));
  }

  #unitsOf(account: string, currency: string): bigint {
    return this.#units.get(keyOf(account, currency)) ?? 0n;
  }
}

const keyOf = (account: string, currency: string) => `${account}|${currency}`;

function decimalsOf(ticker: string): number {
  const currency = currencies.get(ticker);
  if (!currency) throw new Refusal(400, { currency: [`There is no currency "${ticker}".`] });
  return currency.decimals;
}

/** Converts an amount to smallest units. Throws if it is negative or has more decimals than the currency. */
export function toUnits(amount: Decimal, currency: string): bigint {
  const decimals = decimalsOf(currency);
  if (amount.lt(0) || amount.decimalPlaces() > decimals)
    throw new Refusal(400, { amount: [`${currency} has ${decimals} decimals.`] });
  return BigInt(amount.toFixed(decimals).replace('.', ''));
}

function fromUnits(units: bigint, currency: string): Decimal {
  return new Decimal(`${units}e-${decimalsOf(currency)}`);
}

/**
 * Rounds an amount down to the decimals of its currency. What a customer is charged is rounded up instead, in
 * the exchange's favour, by `roundUpToCurrency`.
 */
export function roundToCurrency(
  amount: Decimal,
  currency: string,
  rounding: Decimal.Rounding = Decimal.ROUND_DOWN,
): Decimal {
  return amount.toDecimalPlaces(decimalsOf(currency), rounding);
}

/** Writes an amount with all decimals of its currency, rounded half up. */
export const formatInCurrency = (amount: Decimal, currency: string): string =>
  amount.toFixed(decimalsOf(currency), Decimal.ROUND_HALF_UP);

export function roundUpToCurrency(amount: Decimal, currency: string): Decimal {
  return roundToCurrency(amount, currency, Decimal.ROUND_UP);
}

/** Calculates a fee as a percentage of an amount. Only the result is rounded, half up. */
export function feeFrom(amount: Decimal, percent: Decimal.Value, currency: string): Decimal {
  return roundToCurrency(amount.times(percent).div(100), currency, Decimal.ROUND_HALF_UP);
}
