import { Decimal } from '@zelto/core-library';
import type { FeeLevel, ProgressiveFeesInfo } from '@/store/slices/zeltoTrade';

interface CurrentFeeLevel extends FeeLevel {
  /** Counted from 1. */
  number: number;
  /** The progress towards the next level, in percent with two decimals. */
  percentage: number;
}

/** Returns the volume at which a level ends. The highest level has no end. */
const getMaxVolume = ({ max_volume }: FeeLevel) => max_volume || Number.POSITIVE_INFINITY;

/**
 * Returns the fee level for a trading volume. Exactly on the border between two levels, `number` and
 * `percentage` are those of the higher level, but the fees are still those of the lower one.
 */
export function getCurrentFeeLevel({ volume, fee_levels }: ProgressiveFeesInfo): CurrentFeeLevel | undefined {
  const index = fee_levels.findIndex((level) => level.min_volume <= volume && volume < getMaxVolume(level));
  const reachedLevel = fee_levels[index];
  const chargedLevel = fee_levels.find(
    (level) => level.min_volume <= volume && volume <= getMaxVolume(level),
  );
  if (!reachedLevel || !chargedLevel) return undefined;

  const { min_volume } = reachedLevel;
  const maxVolume = getMaxVolume(reachedLevel);
  const progress = new Decimal(volume).minus(min_volume).div(maxVolume - min_volume);
  const percentage = progress.times(100).toDecimalPlaces(2, Decimal.ROUND_DOWN).toNumber();
  const isHighestLevel = maxVolume === Number.POSITIVE_INFINITY;
  return { ...chargedLevel, number: index + 1, percentage: isHighestLevel ? 100 : percentage };
}
