import { toDecimal } from '@zelto/core-library';
import type { ActionLimit } from '@/store/slices/limits';

interface Amount {
  /** Plain digits of the account's money. */
  amount: string;
  /** While the limits aren't known every amount passes: the back end checks it again. */
  limits: ActionLimit['limits'] | undefined;
  /** What is there to be taken; nothing for money that comes from outside. */
  balance?: string;
}

export type AmountProblem = { kind: 'minimum' | 'maximum'; bound: number } | { kind: 'balance' };

/** Why so much can't be moved. An amount of 0 has no reason yet: nothing was typed. */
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
