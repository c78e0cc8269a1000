import { toDecimal } from '@zelto/core-library';

/** How much of a month's cashback has been reached, in per cent. Without a limit there is nothing to reach. */
export function shareOfLimit(amount: string | number | undefined, limit: number): number {
  if (limit <= 0) return 0;
  const share = toDecimal(amount ?? 0)
    .dividedBy(limit)
    .times(100)
    .toNumber();
  return Math.min(Math.max(share, 0), 100) || 0;
}
