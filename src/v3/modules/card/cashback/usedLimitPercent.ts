import { toDecimal } from '@zelto/core-library';

/** Returns how much of the monthly cashback limit is reached, from 0 to 100 percent. 0 without a limit. */
export function getUsedLimitPercent(amount: string | number | undefined, limit: number): number {
  if (limit <= 0) return 0;
  const share = toDecimal(amount ?? 0)
    .dividedBy(limit)
    .times(100)
    .toNumber();
  // `toDecimal` returns NaN for an invalid amount, which `|| 0` replaces.
  return Math.min(Math.max(share, 0), 100) || 0;
}
