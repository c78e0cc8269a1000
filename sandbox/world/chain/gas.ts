import type { World } from '../world.ts';
import type { Chain } from './chains.ts';
import { GWEI } from './movements.ts';

/** The gas that a transaction uses, by the method id at the beginning of its data. */
const gasByMethod: Record<string, bigint> = {
  '': 21_000n,
  /** `transfer`, `approve`, and the two methods that transfer collectibles. */
  '0xa9059cbb': 51_000n,
  '0x095ea7b3': 46_000n,
  '0x23b872dd': 72_000n,
  '0x42842e0e': 78_000n,
};

export const methodOf = (data: string): string => (data.length > 2 ? data.slice(0, 10).toLowerCase() : '');

export const gasFor = (data: string): bigint => gasByMethod[methodOf(data)] ?? 120_000n;

/**
 * Returns the current fee level in thousandths of the average. Within minutes, it rises and falls by up to a
 * fifth.
 */
const feeLevel = (world: World) => BigInt(Math.round(1000 + 200 * Math.sin(world.clock.age() / 40_000)));

export function feesNow({ baseFee, tip }: Chain, world: World) {
  return {
    base: (BigInt(baseFee) * GWEI * feeLevel(world)) / 1000n,
    tip: (BigInt(tip) * GWEI * feeLevel(world)) / 1000n,
  };
}
