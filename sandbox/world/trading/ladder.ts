import { Decimal } from 'decimal.js';
import { midPrice } from '../market.ts';
import { createWorldState } from '../state.ts';
import type { World } from '../world.ts';
import type { Pair } from './pairs.ts';
import { bestPrices, noise, phaseOf } from './prices.ts';

/** A market maker's offer at one price. Trades reduce the amount until the market maker quotes again. */
export interface Offer {
  price: Decimal;
  amount: Decimal;
}

interface Ladder {
  beat: number;
  /** Offers to buy, best price first. */
  bids: Offer[];
  /** Offers to sell, best price first. */
  asks: Offer[];
}

const LEVELS = 20;

/** How many messages a second the live feed sends. Market makers update their offers at the same rate. */
export const feedRate = createWorldState(() => ({ rate: 1 }));

const ladders = createWorldState(() => new Map<string, Ladder>());

function quote(pair: Pair, age: number, beat: number, world: World): Ladder {
  const { bid, ask } = bestPrices(pair, age, world);
  const phase = phaseOf(pair);
  const worth = midPrice(pair.base, 'USD', age);
  const offers = (best: Decimal, step: Decimal, side: number): Offer[] =>
    Array.from({ length: LEVELS }, (_, level) => {
      const price = best.plus(step.times(level));
      // Each quote changes only a few rows, as in a real order book.
      const chance = noise(phase, side, price.div(pair.grid).toNumber(), Math.floor((beat + level * 5) / 6));
      const dollars = 150 + 9_000 * chance * chance * (0.3 + level / 12);
      return {
        price,
        amount: Decimal.max(
          worth.pow(-1).times(dollars),
          new Decimal(10).pow(-pair.baseDecimals),
        ).toDecimalPlaces(pair.baseDecimals),
      };
    }).filter(({ price }) => price.gt(0));
  return { beat, bids: offers(bid, pair.grid.neg(), 1), asks: offers(ask, pair.grid, 2) };
}

/** Returns the market makers' current offers, less what has been traded since their last quote. */
export function ladderOf(pair: Pair, world: World, age = world.clock.age()): Ladder {
  const beat = Math.floor((age * feedRate(world).rate) / 1_000);
  const cached = ladders(world).get(pair.code);
  if (cached?.beat === beat) return cached;
  const fresh = quote(pair, age, beat, world);
  ladders(world).set(pair.code, fresh);
  return fresh;
}

/** Makes the market makers quote again at once. */
export const refreshOffers = (world: World): void => ladders(world).clear();
