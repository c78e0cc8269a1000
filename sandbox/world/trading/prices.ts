import { Decimal } from 'decimal.js';
import { milliseconds } from '../clock.ts';
import { currencies } from '../currencies.ts';
import { getMidPrice } from '../market.ts';
import { createWorldState } from '../state.ts';
import type { World } from '../world.ts';
import type { Pair } from './pairs.ts';

/** Prices that a test has fixed, by pair code, with the world's age from which they apply. */
export const getFixedPrices = createWorldState(() => new Map<string, { price: Decimal; since: number }>());

/** Returns a number from 0 to 1 that looks random but is always the same for the same whole numbers. */
export function noise(...seeds: number[]): number {
  let mixed = 0x9e3779b9;
  for (const seed of seeds) {
    mixed = Math.imul(mixed ^ (seed | 0), 0x85ebca6b);
    mixed ^= mixed >>> 13;
  }
  return ((Math.imul(mixed, 0xc2b2ae35) >>> 0) % 100_003) / 100_003;
}

/** Like `noise` for the whole positions, with smooth changes in between. */
function smoothNoise(position: number, ...seeds: number[]): number {
  const start = Math.floor(position);
  const share = position - start;
  const [from, to] = [noise(...seeds, start), noise(...seeds, start + 1)];
  return from + (to - from) * share ** 2 * (3 - 2 * share);
}

/** Returns a number for a pair that seeds its price changes, so that no two pairs move alike. */
export const getPhase = ({ code }: Pair): number =>
  [...code].reduce((sum, letter) => (sum * 31 + letter.charCodeAt(0)) | 0, 7);

/** Periods in milliseconds, from ten seconds to three hours. */
const FLUCTUATIONS = [0, 1, 2, 3, 4, 5].map((power) => 10_000 * 4 ** power);

/**
 * Returns the share by which a pair's price differs from the exchange's. Fluctuations grow with the root of
 * their period, as in a real market, so that candles of every duration look real.
 */
function getFluctuation(pair: Pair, age: number): number {
  const phase = getPhase(pair);
  const volatility = currencies.get(pair.base)?.volatility ?? 0;
  const movements = FLUCTUATIONS.map(
    (period) => (smoothNoise(age / period, phase, period) - 0.5) * Math.sqrt(period),
  );
  return (movements.reduce((sum, movement) => sum + movement) * volatility) / 20_000;
}

/**
 * Returns the price of a pair at an age of the world: the exchange's middle price, which also moves a little
 * within seconds.
 */
function getFairPrice(pair: Pair, age: number, world: World): Decimal {
  const fixed = getFixedPrices(world).get(pair.code);
  if (fixed && age >= fixed.since) return fixed.price;
  return getMidPrice(pair.base, pair.quote, age).times(1 + getFluctuation(pair, age));
}

/** Returns the best bid and the best ask of the market makers, which are one step of the grid apart. */
export function getBestPrices(pair: Pair, age: number, world: World): { bid: Decimal; ask: Decimal } {
  const gridPosition = getFairPrice(pair, age, world).div(pair.grid);
  const bidPosition = Decimal.max(1, gridPosition.floor());
  return { bid: bidPosition.times(pair.grid), ask: bidPosition.plus(1).times(pair.grid) };
}

/** Returns the price of the last trade. There is one trade a second, at the market makers' bid or ask. */
export function getLastPrice(pair: Pair, age: number, world: World): Decimal {
  const { bid, ask } = getBestPrices(pair, age, world);
  const isSale = noise(getPhase(pair), Math.floor(age / 1_000)) < 0.5;
  return isSale ? bid : ask;
}

const DAY_MS = milliseconds({ days: 1 });
const SAMPLES_PER_DAY = 48;

/** Returns a pair's prices and volume of the last 24 hours. */
export function getDailyStats(pair: Pair, world: World) {
  const now = world.clock.age();
  const last = getLastPrice(pair, now, world);
  /** The newest first. */
  const prices = [last];
  for (let sample = 1; sample <= SAMPLES_PER_DAY; sample += 1) {
    const age = now - (sample * DAY_MS) / SAMPLES_PER_DAY;
    prices.push(getFairPrice(pair, age, world).toDecimalPlaces(pair.quoteDecimals));
  }
  return {
    last,
    first: prices.at(-1) ?? last,
    high: Decimal.max(...prices),
    low: Decimal.min(...prices),
    /** In dollars. Expensive coins have a higher volume. */
    usdVolume: getMidPrice(pair.base, 'USD', now)
      .sqrt()
      .times(pair.quote === 'USDT' ? 9_000 : 1_700),
  };
}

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
export function getCandles(pair: Pair, step: number, count: number, world: World): Candle[] {
  const now = world.clock.now();
  const phase = getPhase(pair);
  const lastStart = Math.floor(now / step) * step;
  return Array.from({ length: count }, (_, index) => {
    const start = lastStart - (count - 1 - index) * step;
    const end = Math.min(start + step, now);
    const prices = [0, 0.2, 0.4, 0.6, 0.8, 1].map((share) => {
      const age = world.clock.age(start + (end - start) * share);
      return getFairPrice(pair, age, world).toNumber();
    });
    const [open = 0] = prices;
    const close = prices.at(-1) ?? open;
    const time = start / 1_000;
    const [highest, lowest] = [Math.max(...prices), Math.min(...prices)];
    // The highest and lowest price lie a little beyond the samples.
    const getExcess = (seed: number) => ((highest - lowest) * noise(phase, time, seed)) / 2;
    const minutes = (end - start) / 60_000;
    return {
      time,
      open,
      high: highest + getExcess(1),
      low: lowest - getExcess(2),
      close,
      volume: minutes * (2 + 8 * noise(phase, time, 3)),
    };
  });
}
