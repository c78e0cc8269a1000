import { Decimal } from 'decimal.js';
import { localize } from '../../http/localize.ts';
import { Refusal } from '../../http/refusal.ts';
import { feeFrom, house, roundToCurrency, sideAccount } from '../books.ts';
import type { Customer } from '../customers.ts';
import { midPrice } from '../market.ts';
import { createWorldState } from '../state.ts';
import type { World } from '../world.ts';
import { availableOf, feesOf, news, publishBalances } from './accounts.ts';
import { ladderOf, type Offer } from './ladder.ts';
import {
  BUY,
  fillsOf,
  isOpen,
  kinds,
  type Order,
  type OrderKind,
  openOrders,
  ordersOf,
  remainingOf,
  SELL,
  type Side,
  states,
} from './orders.ts';
import type { Pair } from './pairs.ts';
import { lastPrice } from './prices.ts';

const counter = createWorldState(() => ({ orders: 481_200, fills: 9_000, seen: 0 }));

const refuse = (customer: Customer, texts: { es: string; pt: string; en: string }) =>
  new Refusal(400, { message: localize(customer.language, texts) });

/** Returns the smallest order of a pair, worth about five dollars. */
export function minimumOf(pair: Pair, world: World) {
  const age = world.clock.age();
  const least = (ticker: string) => new Decimal(5).div(midPrice(ticker, 'USD', age)).toSignificantDigits(1);
  return { base: least(pair.base), quote: least(pair.quote) };
}

const stateNames = {
  [states.executed]: 'executed_completely',
  [states.partlyExecuted]: 'executed_partially',
  [states.open]: 'waiting',
  [states.cancelled]: 'canceled',
};

function publishOrder(order: Order, world: World): void {
  const { id, pair, side, state, executed, amount, total, price, updated, owner } = order;
  news(world).emit(`${owner.uuid}:order`, {
    id,
    amount: (executed.gt(0) ? executed : amount).toNumber(),
    price: (executed.gt(0) ? total.div(executed).toDecimalPlaces(pair.quoteDecimals) : price).toNumber(),
    updated_at: new Date(updated).toISOString(),
    pair: pair.code,
    side: side === BUY ? 'buy' : 'sell',
    status: stateNames[state],
  });
  publishBalances(owner, [pair.base, pair.quote], world);
}

interface Trade {
  /** The customers' orders. If one is undefined, a market maker is on that side of the trade. */
  taker?: Order;
  maker?: Order;
  pair: Pair;
  takerSide: Side;
  amount: Decimal;
  price: Decimal;
  at: number;
}

/** Books one trade: each customer pays the fee out of what they receive. */
function trade({ taker, maker, pair, takerSide, amount, price, at }: Trade, world: World): void {
  const total = roundToCurrency(amount.times(price), pair.quote);
  const [buyer, seller] = takerSide === BUY ? [taker, maker] : [maker, taker];
  const accountOf = (order?: Order) => (order ? sideAccount(order.owner.uuid, 'trade') : house.stock);
  const feeOf = (order: Order | undefined, received: Decimal, currency: string) => {
    if (!order) return [];
    const rates = feesOf(order.owner, pair, world);
    const rate = order === maker ? rates.maker : rates.taker;
    const fee = feeFrom(received, rate, currency);
    return [{ from: accountOf(order), to: house.fees, currency, amount: fee }];
  };
  world.books.post([
    { from: accountOf(buyer), to: accountOf(seller), currency: pair.quote, amount: total },
    { from: accountOf(seller), to: accountOf(buyer), currency: pair.base, amount },
    ...feeOf(buyer, amount, pair.base),
    ...feeOf(seller, total, pair.quote),
  ]);
  for (const order of [maker, taker]) {
    if (!order) continue;
    order.executed = order.executed.plus(amount);
    order.total = order.total.plus(total);
    order.updated = at;
    order.state = remainingOf(order).lte(0) ? states.executed : states.partlyExecuted;
    if (order.state === states.executed) openOrders(world).delete(order);
    const id = ++counter(world).fills;
    fillsOf(order.owner, world).unshift({ id, order, amount, price, isMaker: order === maker, at });
  }
}

interface Counterpart extends Offer {
  order?: Order;
  offer?: Offer;
}

/**
 * Returns the offers that match an order, best price first. At the same price customers come before market
 * makers, and older orders before newer ones.
 */
function counterpartsOf(order: Order, age: number, world: World): Counterpart[] {
  const { pair, side, owner, kind, price: limit } = order;
  const ladder = ladderOf(pair, world, age);
  const makers = (side === BUY ? ladder.asks : ladder.bids).map((offer) => ({ ...offer, offer }));
  const customers = [...openOrders(world)]
    .filter((other) => other.pair === pair && other.side !== side && other.owner !== owner && !other.waitsFor)
    .sort((one, other) => one.created - other.created || one.id - other.id)
    .map((other) => ({ price: other.price, amount: remainingOf(other), order: other }));
  const isInReach = (price: Decimal) =>
    kind === kinds.market || (side === BUY ? price.lte(limit) : price.gte(limit));
  return [...customers, ...makers]
    .filter(({ price, amount }) => amount.gt(0) && isInReach(price))
    .sort((one, other) => one.price.comparedTo(other.price) * (side === BUY ? 1 : -1));
}

/** Executes as much of an order as the current offers allow. */
function match(order: Order, age: number, at: number, world: World): void {
  const { pair, side } = order;
  for (const { price, amount: offered, offer, order: maker } of counterpartsOf(order, age, world)) {
    const amount = Decimal.min(remainingOf(order), offered);
    if (amount.lte(0)) break;
    trade({ taker: order, maker, pair, takerSide: side, amount, price, at }, world);
    if (offer) offer.amount = offer.amount.minus(amount);
    if (maker) publishOrder(maker, world);
  }
}

/** Lets market makers execute an order in the book once their own prices reach its limit. */
function fillRestingOrder(order: Order, age: number, at: number, world: World): void {
  const { pair, side, price } = order;
  const before = order.executed;
  for (const { offer } of counterpartsOf(order, age, world)) {
    const amount = Decimal.min(remainingOf(order), offer?.amount ?? 0);
    if (!offer || amount.lte(0)) continue;
    trade({ maker: order, pair, takerSide: side === BUY ? SELL : BUY, amount, price, at }, world);
    offer.amount = offer.amount.minus(amount);
  }
  if (!order.executed.eq(before)) publishOrder(order, world);
}

/** Puts a stop order into the book once the last price has reached its stop. */
function release(order: Order, age: number, world: World): void {
  const { waitsFor, side, pair } = order;
  if (!waitsFor) return;
  const last = lastPrice(pair, age, world);
  if ('distance' in waitsFor) {
    waitsFor.peak = side === BUY ? Decimal.min(waitsFor.peak, last) : Decimal.max(waitsFor.peak, last);
    const factor = waitsFor.distance.div(side === BUY ? 100 : -100).plus(1);
    const stop = waitsFor.peak.times(factor);
    if (side === BUY ? last.gte(stop) : last.lte(stop)) order.waitsFor = undefined;
  } else if (side === BUY ? last.gte(waitsFor.stop) : last.lte(waitsFor.stop)) order.waitsFor = undefined;
}

const STEP = 10_000;
const MOST_STEPS = 24;

/**
 * Executes open orders as the market would have done since the last call. Prices are calculated only on
 * request, so nothing is executed in between.
 */
export function executeOpenOrders(world: World): void {
  const state = counter(world);
  const now = world.clock.age();
  const passed = Math.max(0, now - state.seen);
  state.seen = now;
  const steps = Math.min(MOST_STEPS, Math.ceil(passed / STEP) || 1);
  const startTime = world.clock.now() - now;
  for (let step = 1; step <= steps; step += 1) {
    const age = now - (passed * (steps - step)) / steps;
    const present = [...openOrders(world)]
      .filter(({ created }) => created <= startTime + age)
      .sort((one, other) => one.created - other.created || one.id - other.id);
    for (const order of present) {
      const waited = order.waitsFor !== undefined;
      if (waited) release(order, age, world);
      if (order.waitsFor || !isOpen(order)) continue;
      if (waited) {
        match(order, age, startTime + age, world);
        publishOrder(order, world);
      } else fillRestingOrder(order, age, startTime + age, world);
    }
  }
}

export interface OrderRequest {
  pair: Pair;
  side: Side;
  kind: OrderKind;
  /** The limit price. For market orders, the expected price. */
  price: Decimal;
  /** In the base currency. An order has either this or `budget`, which is in the quote currency. */
  amount?: Decimal;
  budget?: Decimal;
  stop?: Decimal;
  /** How far the price may move back from its best value before a trailing stop is triggered, in percent. */
  distance?: Decimal;
  fillOrKill?: boolean;
}

/** Returns how much a market order can buy with its budget at the current offers. */
function affordable(order: Order, budget: Decimal, world: World): Decimal {
  let left = budget;
  let amount = new Decimal(0);
  for (const offer of counterpartsOf(order, world.clock.age(), world)) {
    const taken = Decimal.min(offer.amount, roundToCurrency(left.div(offer.price), order.pair.base));
    amount = amount.plus(taken);
    left = left.minus(taken.times(offer.price));
  }
  return amount;
}

export function placeOrder(request: OrderRequest, customer: Customer, world: World): Order {
  executeOpenOrders(world);
  const { pair, side, kind, price, budget, stop, distance } = request;
  const now = world.clock.now();
  const age = world.clock.age();
  const order: Order = {
    id: ++counter(world).orders,
    code: `ZT-${(counter(world).orders * 7_919).toString(36).toUpperCase()}`,
    owner: customer,
    pair,
    side,
    kind,
    state: states.open,
    price,
    amount: roundToCurrency(request.amount ?? budget?.div(price) ?? new Decimal(0), pair.base),
    executed: new Decimal(0),
    total: new Decimal(0),
    created: now,
    updated: now,
    ...(stop && { waitsFor: { stop } }),
    ...(distance && { waitsFor: { distance, peak: lastPrice(pair, age, world) } }),
  };
  const isMarket = kind === kinds.market;
  if (isMarket && budget) order.amount = affordable(order, budget, world);

  const [currency, cost] =
    side === BUY ? [pair.quote, budget ?? order.amount.times(price)] : [pair.base, order.amount];
  const least = side === BUY ? minimumOf(pair, world).quote : minimumOf(pair, world).base;
  if (cost.lt(least)) {
    const text = `${least.toFixed()} ${currency}`;
    throw refuse(customer, {
      es: `El mínimo para este par es ${text}.`,
      pt: `O mínimo para este par é ${text}.`,
      en: `The minimum for this pair is ${text}.`,
    });
  }
  if (cost.gt(availableOf(customer, currency, world)))
    throw refuse(customer, {
      es: `No tienes suficiente ${currency} en tu cuenta de Trade.`,
      pt: `Você não tem ${currency} suficiente na sua conta do Trade.`,
      en: `You don't have enough ${currency} in your Trade account.`,
    });
  if (request.fillOrKill && !order.waitsFor) {
    const offered = counterpartsOf(order, age, world).reduce(
      (sum, { amount }) => sum.plus(amount),
      new Decimal(0),
    );
    if (offered.lt(order.amount))
      throw refuse(customer, {
        es: 'Nadie ofrece todo ese monto a ese precio, así que no creamos la orden.',
        pt: 'Ninguém oferece todo esse valor por esse preço, então não criamos a ordem.',
        en: 'Nobody offers that whole amount at that price, so we did not place the order.',
      });
  }

  ordersOf(customer, world).unshift(order);
  if (!order.waitsFor) match(order, age, now, world);
  if (isMarket) {
    if (isOpen(order)) order.state = states.cancelled;
    if (order.executed.gt(0))
      order.price = order.total.div(order.executed).toDecimalPlaces(pair.quoteDecimals);
  } else if (isOpen(order)) openOrders(world).add(order);
  publishOrder(order, world);
  return order;
}

export function cancelOrder(order: Order, world: World): void {
  openOrders(world).delete(order);
  order.state = states.cancelled;
  order.updated = world.clock.now();
  publishOrder(order, world);
}

export interface Level {
  price: Decimal;
  amount: Decimal;
  users: string[];
}

const DEPTH = 20;
const makerId = 'c0ffee00-0000-4000-a000-00000000000';

/** Returns the public order book: one level for each price, with the ids of the users at that price. */
export function bookOf(pair: Pair, world: World): { bids: Level[]; asks: Level[] } {
  const ladder = ladderOf(pair, world);
  const resting = [...openOrders(world)].filter((order) => order.pair === pair && !order.waitsFor);
  const levels = (side: Side, offers: Offer[]): Level[] => {
    const byPrice = new Map<string, Level>();
    const add = (price: Decimal, amount: Decimal, user: string) => {
      if (amount.lte(0)) return;
      const key = price.toFixed();
      const level = byPrice.get(key) ?? { price, amount: new Decimal(0), users: [] };
      const users = level.users.includes(user) ? level.users : [...level.users, user];
      byPrice.set(key, { price, amount: level.amount.plus(amount), users });
    };
    for (const [index, { price, amount }] of offers.entries()) add(price, amount, `${makerId}${index % 3}`);
    for (const order of resting)
      if (order.side === side) add(order.price, remainingOf(order), order.owner.uuid);
    const direction = side === BUY ? -1 : 1;
    return [...byPrice.values()]
      .sort((one, other) => one.price.comparedTo(other.price) * direction)
      .slice(0, DEPTH);
  };
  return { bids: levels(BUY, ladder.bids), asks: levels(SELL, ladder.asks) };
}
