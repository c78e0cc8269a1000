import { Decimal } from 'decimal.js';
import { getMidPrice } from '../market.ts';
import { createWorldState } from '../state.ts';
import type { World } from '../world.ts';
import { BUY, SELL, type Side } from './orders.ts';
import type { Pair } from './pairs.ts';
import { getBestPrices, getPhase, noise } from './prices.ts';

/** A market maker's offer at one price. Trades reduce the amount until the market maker quotes again. */
export interface Offer {
  price: Decimal;
  amount: Decimal;
}

interface Ladder {
  /** Number of the interval in which the market makers quoted these prices. */
  interval: number;
  /** Offers to buy, best price first. */
  bids: Offer[];
  /** Offers to sell, best price first. */
  asks: Offer[];
}

const OFFERS_PER_SIDE = 20;

/** How many messages a second the live feed sends. Market makers update their offers at the same rate. */
export const getFeedRate = createWorldState(() => ({ rate: 1 }));

/** The last quotes by pair code. */
const getLadders = createWorldState(() => new Map<string, Ladder>());

function createLadder(pair: Pair, age: number, interval: number, world: World): Ladder {
  const { bid, ask } = getBestPrices(pair, age, world);
  const phase = getPhase(pair);
  const usdPrice = getMidPrice(pair.base, 'USD', age);
  const smallestAmount = new Decimal(10).pow(-pair.baseDecimals);
  const createOffers = (bestPrice: Decimal, step: Decimal, side: Side): Offer[] =>
    Array.from({ length: OFFERS_PER_SIDE }, (_, level) => {
      const price = bestPrice.plus(step.times(level));
      const gridPosition = price.div(pair.grid).toNumber();
      // An amount stays the same for six intervals, so that each quote changes only a few rows, as in a real
      // order book.
      const amountInterval = Math.floor((interval + level * 5) / 6);
      const chance = noise(phase, side, gridPosition, amountInterval);
      // Offers far from the best price are larger.
      const usdValue = 150 + 9_000 * chance * chance * (0.3 + level / 12);
      const amount = Decimal.max(usdPrice.pow(-1).times(usdValue), smallestAmount);
      return { price, amount: amount.toDecimalPlaces(pair.baseDecimals) };
    }).filter(({ price }) => price.gt(0));
  return {
    interval,
    bids: createOffers(bid, pair.grid.neg(), BUY),
    asks: createOffers(ask, pair.grid, SELL),
  };
}

/** Returns the market makers' current offers, less what has been traded since their last quote. */
export function getLadder(pair: Pair, world: World, age = world.clock.age()): Ladder {
  const interval = Math.floor((age * getFeedRate(world).rate) / 1_000);
  const cached = getLadders(world).get(pair.code);
  if (cached?.interval === interval) return cached;
  const ladder = createLadder(pair, age, interval, world);
  getLadders(world).set(pair.code, ladder);
  return ladder;
}

/** Makes the market makers quote again at once. */
export const refreshOffers = (world: World): void => getLadders(world).clear();
