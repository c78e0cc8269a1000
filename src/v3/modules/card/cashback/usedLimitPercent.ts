import { toDecimal } from '@zelto/core-library';

/** Returns how much of the monthly cashback limit is reached, in percent. Without a limit it is 0. */
export function usedLimitPercent(amount: string | number | undefined, limit: number): number {
  if (limit <= 0) return 0;
  const share = toDecimal(amount ?? 0)
    .dividedBy(limit)
    .times(100)
    .toNumber();
  return Math.min(Math.max(share, 0), 100) || 0;
}
