import type { World } from '../world.ts';
import type { Chain } from './chains.ts';
import { GWEI } from './movements.ts';

/** What a transaction takes, by the first bytes of its data. */
const gasByMethod: Record<string, bigint> = {
  '': 21_000n,
  /** transfer, approve, and the transfers of collectibles. */
  '0xa9059cbb': 51_000n,
  '0x095ea7b3': 46_000n,
  '0x23b872dd': 72_000n,
  '0x42842e0e': 78_000n,
};

export const methodOf = (data: string): string => (data.length > 2 ? data.slice(0, 10).toLowerCase() : '');

export const gasFor = (data: string): bigint => gasByMethod[methodOf(data)] ?? 120_000n;

/** Moves by a fifth within some minutes, a little every second. */
const tide = (world: World) => BigInt(Math.round(1000 + 200 * Math.sin(world.clock.age() / 40_000)));

export function feesNow({ baseFee, tip }: Chain, world: World) {
  return {
    base: (BigInt(baseFee) * GWEI * tide(world)) / 1000n,
    tip: (BigInt(tip) * GWEI * tide(world)) / 1000n,
  };
}
