import { EventEmitter } from 'node:events';
import { Decimal } from 'decimal.js';
import { getSideAccount, roundUpToCurrency } from '../books.ts';
import { milliseconds } from '../clock.ts';
import { currencies } from '../currencies.ts';
import type { Customer } from '../customers.ts';
import { referenceTickers } from '../market.ts';
import { getValueIn } from '../pricing.ts';
import { createCustomerState, createWorldState } from '../state.ts';
import type { World } from '../world.ts';
import { BUY, getFills, getOpenOrders, getRemainingAmount, type Order } from './orders.ts';
import { type Pair, promotions, tradedTickers } from './pairs.ts';

interface Trader {
  settings: { confirm_new_orders: boolean };
  /** Codes of the pairs that the customer has marked. */
  favorites: Set<string>;
  devices: string[];
  /** Whether the trading back end refuses all requests, as for customers whose identity it doesn't accept. */
  isRefused: boolean;
  /** When money was moved between the wallet and the trading account, with its currency. */
  transfers: { currency: string; at: number }[];
}

export const getTrader = createCustomerState(
  (): Trader => ({
    settings: { confirm_new_orders: true },
    favorites: new Set(['BTC_USDT']),
    devices: [],
    isRefused: false,
    transfers: [],
  }),
);

/** The trading back end's numbers for the countries. */
export const countryNumbers = { BR: 1, AR: 2, UY: 4, CO: 5, MX: 6, ES: 7 } as const;

/**
 * Emits changes to a customer's orders (`${uuid}:order`) and balances (`${uuid}:balance`). The live feed
 * sends them on at once.
 */
export const getTradingEvents = createWorldState(() => new EventEmitter().setMaxListeners(0));

/** Returns the money that an open order reserves. */
function getLockedAmount(order: Order): { currency: string; amount: Decimal } {
  const { side, pair, price } = order;
  const remaining = getRemainingAmount(order);
  return side === BUY
    ? { currency: pair.quote, amount: roundUpToCurrency(remaining.times(price), pair.quote) }
    : { currency: pair.base, amount: remaining };
}

/** Returns how much of a currency the customer's open orders reserve. */
function getLockedBalance(customer: Customer, ticker: string, world: World): Decimal {
  let lockedBalance = new Decimal(0);
  for (const order of getOpenOrders(world)) {
    if (order.owner !== customer) continue;
    const { currency, amount } = getLockedAmount(order);
    if (currency === ticker) lockedBalance = lockedBalance.plus(amount);
  }
  return lockedBalance;
}

export function getAvailableBalance(customer: Customer, ticker: string, world: World): Decimal {
  const balance = world.books.balance(getSideAccount(customer.uuid, 'trade'), ticker);
  return balance.minus(getLockedBalance(customer, ticker, world));
}

/** Returns the balances of the trading account by currency, with their value in other currencies. */
export function getTradingBalances(
  customer: Customer,
  world: World,
  tickers: readonly string[] = tradedTickers,
) {
  const age = world.clock.age();
  return tickers.map((ticker) => {
    const locked = getLockedBalance(customer, ticker, world);
    const available = getAvailableBalance(customer, ticker, world);
    const convertTo = (currency: string, amount: Decimal) => {
      const decimals = currencies.get(currency)?.decimals ?? 2;
      return getValueIn(currency, ticker, amount, age).toDecimalPlaces(decimals).toNumber();
    };
    return {
      currency_code: ticker,
      available_amount: available.toNumber(),
      locked_amount: locked.toNumber(),
      conversions: referenceTickers.map((currency) => ({
        currency_code: currency,
        available_amount: convertTo(currency, available),
        locked_amount: convertTo(currency, locked),
      })),
    };
  });
}

/**
 * Emits the customer's balances in the format of the live feed, whose conversions have `amount` in place of
 * `available_amount`.
 */
export function publishBalances(customer: Customer, tickers: string[], world: World): void {
  const balances = getTradingBalances(customer, world, tickers).map(({ conversions, ...balance }) => ({
    ...balance,
    conversions: conversions.map(({ available_amount, ...conversion }) => ({
      ...conversion,
      amount: available_amount,
    })),
  }));
  getTradingEvents(world).emit(`${customer.uuid}:balance`, { balances });
}

/**
 * The fees for each trading volume. `from` and `to` are the dollars traded in the last 30 days, `maker` and
 * `taker` percentages of a trade. Exactly on a border, the lower level counts.
 */
const feeLevels = [
  { from: 0, to: 1_000, maker: 0.35, taker: 0.5 },
  { from: 1_000, to: 10_000, maker: 0.25, taker: 0.4 },
  { from: 10_000, to: 100_000, maker: 0.2, taker: 0.3 },
  { from: 100_000, to: 1_000_000, maker: 0.15, taker: 0.25 },
  { from: 1_000_000, to: 5_000_000, maker: 0.1, taker: 0.2 },
  { from: 5_000_000, to: Number.POSITIVE_INFINITY, maker: 0.05, taker: 0.15 },
];

/** Returns the value in dollars of the customer's trades in the last 30 days. */
export function getTradingVolume(customer: Customer, world: World): Decimal {
  const startOfPeriod = world.clock.now() - milliseconds({ days: 30 });
  return getFills(customer, world)
    .filter(({ at }) => at >= startOfPeriod)
    .map(({ amount, order, at }) => getValueIn('USD', order.pair.base, amount, world.clock.age(at)))
    .reduce((sum, usdValue) => sum.plus(usdValue), new Decimal(0));
}

/** Returns the customer's fees for a pair, in percent of a trade. Promoted pairs are free of charge. */
export function getTradingFees(
  customer: Customer,
  pair: Pair,
  world: World,
): { maker: number; taker: number } {
  const countryNumber = countryNumbers[customer.account.country];
  if (promotions[countryNumber]?.includes(pair.code)) return { maker: 0, taker: 0 };
  const volume = getTradingVolume(customer, world);
  const level = feeLevels.find(({ to }) => volume.lte(to));
  return { maker: level?.maker ?? 0, taker: level?.taker ?? 0 };
}

export const describeFeeLevels = () =>
  feeLevels.map(({ from, to, maker, taker }) => ({
    min_volume: from,
    max_volume: Number.isFinite(to) ? to : null,
    maker_fee: maker,
    taker_fee: taker,
  }));
