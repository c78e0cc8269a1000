import type { World } from '../world.ts';
import type { Chain } from './chains.ts';
import { GWEI } from './movements.ts';

/** The gas that a transaction uses, by the method id at the beginning of its data. */
const gasByMethod: Record<string, bigint> = {
  '': 21_000n,
  // `transfer`, `approve`, and the two methods that transfer collectibles.
  '0xa9059cbb': 51_000n,
  '0x095ea7b3': 46_000n,
  '0x23b872dd': 72_000n,
  '0x42842e0e': 78_000n,
};

/** Returns the method id of a transaction, or an empty string if it only sends coins. */
export const getMethodId = (data: string): string => (data.length > 2 ? data.slice(0, 10).toLowerCase() : '');

export const getUsedGas = (data: string): bigint => gasByMethod[getMethodId(data)] ?? 120_000n;

/**
 * Returns the current fee level in thousandths of the average. Within minutes, it rises and falls by up to a
 * fifth.
 */
const getFeeLevel = (world: World) => BigInt(Math.round(1000 + 200 * Math.sin(world.clock.age() / 40_000)));

/** Returns the current base fee and tip for a unit of gas, in the smallest unit of the chain's own coin. */
export function getCurrentFees({ baseFee, tip }: Chain, world: World) {
  const feeLevel = getFeeLevel(world);
  return {
    base: (BigInt(baseFee) * GWEI * feeLevel) / 1000n,
    tip: (BigInt(tip) * GWEI * feeLevel) / 1000n,
  };
}
