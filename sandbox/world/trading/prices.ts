import { Decimal } from 'decimal.js';
import { milliseconds } from '../clock.ts';
import { midPrice } from '../market.ts';
import { createWorldState } from '../state.ts';
import type { World } from '../world.ts';
import type { Pair } from './pairs.ts';

/** Prices that a test has fixed, by pair code, with the world's age from which they apply. */
export const fixedPrices = createWorldState(() => new Map<string, { price: Decimal; since: number }>());

/** Returns a number from 0 to 1 that looks random but is always the same for the same whole numbers. */
export function noise(...seeds: number[]): number {
  let mixed = 0x9e3779b9;
  for (const seed of seeds) {
    mixed = Math.imul(mixed ^ (seed | 0), 0x85ebca6b);
    mixed ^= mixed >>> 13;
  }
  return ((Math.imul(mixed, 0xc2b2ae35) >>> 0) % 100_003) / 100_003;
}

export const phaseOf = ({ code }: Pair): number =>
  [...code].reduce((sum, letter) => (sum * 31 + letter.charCodeAt(0)) | 0, 7);

/**
 * Returns the price of a pair at an age of the world: the exchange's middle price, which also moves a little
 * within seconds.
 */
function fairPrice(pair: Pair, age: number, world: World): Decimal {
  const fixed = fixedPrices(world).get(pair.code);
  if (fixed && age >= fixed.since) return fixed.price;
  const flutter = Math.sin(age / 2_700 + phaseOf(pair)) / 1_500 + Math.sin(age / 19_000) / 900;
  return midPrice(pair.base, pair.quote, age).times(1 + flutter);
}

/** Returns the best bid and the best ask of the market makers, which are one step of the grid apart. */
export function bestPrices(pair: Pair, age: number, world: World): { bid: Decimal; ask: Decimal } {
  const steps = fairPrice(pair, age, world).div(pair.grid);
  const below = Decimal.max(1, steps.floor());
  return { bid: below.times(pair.grid), ask: below.plus(1).times(pair.grid) };
}

/** Returns the price of the last trade. There is one trade a second, at the market makers' bid or ask. */
export function lastPrice(pair: Pair, age: number, world: World): Decimal {
  const { bid, ask } = bestPrices(pair, age, world);
  return noise(phaseOf(pair), Math.floor(age / 1_000)) < 0.5 ? bid : ask;
}

const DAY = milliseconds({ days: 1 });
const SAMPLES = 48;

/** Returns a pair's prices and volume of the last 24 hours. */
export function dailyStatsOf(pair: Pair, world: World) {
  const now = world.clock.age();
  const last = lastPrice(pair, now, world);
  const prices = [last];
  for (let sample = 1; sample <= SAMPLES; sample += 1)
    prices.push(fairPrice(pair, now - (sample * DAY) / SAMPLES, world).toDecimalPlaces(pair.quoteDecimals));
  return {
    last,
    first: prices.at(-1) ?? last,
    high: Decimal.max(...prices),
    low: Decimal.min(...prices),
    /** In dollars. Expensive coins have a higher volume. */
    usdVolume: midPrice(pair.base, 'USD', now).sqrt().times(dailyTurnover(pair)),
  };
}

const dailyTurnover = ({ quote }: Pair) => (quote === 'USDT' ? 9_000 : 1_700);

interface Candle {
  /** Seconds since 1970. */
  time: number;
  open: number;
  high: number;
  low: number;
  close: number;
  volume: number;
}

/**
 * Returns the last `count` candles of a pair, oldest first. `step` is in milliseconds, and the last candle
 * isn't complete yet.
 */
export function candlesOf(pair: Pair, step: number, count: number, world: World): Candle[] {
  const now = world.clock.now();
  const current = Math.floor(now / step) * step;
  return Array.from({ length: count }, (_, index) => {
    const from = current - (count - 1 - index) * step;
    const to = Math.min(from + step, now);
    const phase = phaseOf(pair);
    const prices = [0, 0.2, 0.4, 0.6, 0.8, 1].map((share) =>
      fairPrice(pair, world.clock.age(from + (to - from) * share), world).toNumber(),
    );
    const [open = 0] = prices;
    const close = prices.at(-1) ?? open;
    const reach = (seed: number) => 1 + noise(phase, from / 1_000, seed) / 900;
    return {
      time: from / 1_000,
      open,
      high: Math.max(...prices) * reach(1),
      low: Math.min(...prices) / reach(2),
      close,
      volume: ((to - from) / 60_000) * (2 + 8 * noise(phase, from / 1_000, 3)),
    };
  });
}
