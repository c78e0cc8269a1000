import { Decimal } from 'decimal.js';
import { Refusal } from '../http/refusal.ts';
import { currencies } from './currencies.ts';

/** Accounts that belong to no customer. Only these may owe money. */
export const house = {
  /** The exchange's own stock, against which customers trade. */
  stock: 'house:stock',
  fees: 'house:fees',
  /** Money on its way out of the exchange. */
  transit: 'house:transit',
  /** Banks, networks and everybody else. */
  outside: 'house:outside',
} as const;

/** What a customer has at the exchange besides the balance, whose account is the customer's own id. */
export const sideAccount = (customerId: string, place: 'trade' | 'defi'): string => `${customerId}:${place}`;

export interface Entry {
  from: string;
  to: string;
  currency: string;
  amount: Decimal;
}

/**
 * Double-entry books in whole smallest units. Money only moves from one account to another, so each currency
 * sums up to zero over all of them.
 */
export class Books {
  readonly #units = new Map<string, bigint>();

  balance(account: string, currency: string): Decimal {
    return fromUnits(this.#unitsOf(account, currency), currency);
  }

  /** Carries out all entries or, when an account doesn't cover them, none. */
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

  /** Every amount of a currency, whoever holds or owes it. */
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

/** Refuses what the books can't hold to the last digit. */
export function toUnits(amount: Decimal, currency: string): bigint {
  const decimals = decimalsOf(currency);
  if (amount.lt(0) || amount.decimalPlaces() > decimals)
    throw new Refusal(400, { amount: [`${currency} has ${decimals} decimals.`] });
  return BigInt(amount.toFixed(decimals).replace('.', ''));
}

function fromUnits(units: bigint, currency: string): Decimal {
  return new Decimal(`${units}e-${decimalsOf(currency)}`);
}

/** Cuts an amount to what the books can hold, in the exchange's favour when it is charged. */
export function cut(
  amount: Decimal,
  currency: string,
  rounding: Decimal.Rounding = Decimal.ROUND_DOWN,
): Decimal {
  return amount.toDecimalPlaces(decimalsOf(currency), rounding);
}

export function charge(amount: Decimal, currency: string): Decimal {
  return cut(amount, currency, Decimal.ROUND_UP);
}

/** What a fee in percent takes of an amount: rounded once, ties upward. */
export function feeFrom(amount: Decimal, percent: Decimal.Value, currency: string): Decimal {
  return cut(amount.times(percent).div(100), currency, Decimal.ROUND_HALF_UP);
}
