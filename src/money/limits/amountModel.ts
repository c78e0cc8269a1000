import { toDecimal } from '@zelto/core-library';
import type { ActionLimit } from '@/store/slices/limits';

interface AmountToCheck {
  /** In the account's currency, as plain digits. */
  amount: string;
  /** Undefined while the limits aren't known. Every amount then passes, as the back end checks it again. */
  limits: ActionLimit['limits'] | undefined;
  /** The balance that pays; undefined for money that comes from outside the exchange. */
  balance?: string;
}

/** The back end's value for "no limit". */
const NO_LIMIT = -1;

export type AmountProblem = { kind: 'minimum' | 'maximum'; bound: number } | { kind: 'balance' };

/** Returns why an amount can't be moved. An amount of 0 has no problem, since nothing was typed yet. */
export function findAmountProblem({ amount, limits, balance }: AmountToCheck): AmountProblem | undefined {
  const requestedAmount = toDecimal(amount);
  const minimum = limits?.min_amount ?? NO_LIMIT;
  const maximum = limits?.max_amount ?? NO_LIMIT;
  if (requestedAmount.isZero()) return undefined;
  if (minimum !== NO_LIMIT && requestedAmount.lt(minimum)) return { kind: 'minimum', bound: minimum };
  if (balance !== undefined && requestedAmount.gt(balance)) return { kind: 'balance' };
  if (maximum !== NO_LIMIT && requestedAmount.gt(maximum)) return { kind: 'maximum', bound: maximum };
  return undefined;
}
