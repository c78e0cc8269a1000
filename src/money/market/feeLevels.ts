import { Decimal } from '@zelto/core-library';
import type { FeeLevel, ProgressiveFeesInfo } from '@/store/slices/zeltoTrade';

interface CurrentFeeLevel extends FeeLevel {
  /** Counted from 1. */
  number: number;
  /** How far the customer has come towards the next level, in percent with two decimals. */
  percentage: number;
}

const endOf = ({ max_volume }: FeeLevel) => max_volume || Number.POSITIVE_INFINITY;

/**
 * Returns the fee level for a trading volume. Exactly on the border between two levels, `number` and
 * `percentage` are those of the higher level, but the fees are still those of the lower one.
 */
export function currentFeeLevel({ volume, fee_levels }: ProgressiveFeesInfo): CurrentFeeLevel | undefined {
  const index = fee_levels.findIndex((level) => level.min_volume <= volume && volume < endOf(level));
  const reached = fee_levels[index];
  const paid = fee_levels.find((level) => level.min_volume <= volume && volume <= endOf(level));
  if (!reached || !paid) return undefined;
  const end = endOf(reached);
  const share = new Decimal(volume).minus(reached.min_volume).div(end - reached.min_volume);
  const percentage = share.times(100).toDecimalPlaces(2, Decimal.ROUND_DOWN).toNumber();
  return { ...paid, number: index + 1, percentage: end === Number.POSITIVE_INFINITY ? 100 : percentage };
}
