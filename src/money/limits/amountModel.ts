import { toDecimal } from '@zelto/core-library';
import type { ActionLimit } from '@/store/slices/limits';

interface Amount {
  /** In the account's currency, as plain digits. */
  amount: string;
  /** Undefined while the limits aren't known. Every amount then passes, as the back end checks it again. */
  limits: ActionLimit['limits'] | undefined;
  /** The balance that pays; undefined for money that comes from outside the exchange. */
  balance?: string;
}

export type AmountProblem = { kind: 'minimum' | 'maximum'; bound: number } | { kind: 'balance' };

/** Returns why an amount can't be moved. An amount of 0 has no problem, since nothing was typed yet. */
export function findAmountProblem({ amount, limits, balance }: Amount): AmountProblem | undefined {
  const wanted = toDecimal(amount);
  const least = limits?.min_amount ?? -1;
  const most = limits?.max_amount ?? -1;
  if (wanted.isZero()) return undefined;
  if (least !== -1 && wanted.lt(least)) return { kind: 'minimum', bound: least };
  if (balance !== undefined && wanted.gt(balance)) return { kind: 'balance' };
  if (most !== -1 && wanted.gt(most)) return { kind: 'maximum', bound: most };
  return undefined;
}
