import { Decimal } from 'decimal.js';
import { localize, type Texts } from '../../http/localize.ts';
import { Refusal } from '../../http/refusal.ts';
import { calculateFee, getSideAccount, house, roundToCurrency } from '../books.ts';
import type { Customer } from '../customers.ts';
import { getMidPrice } from '../market.ts';
import { createWorldState } from '../state.ts';
import { isOn } from '../switches.ts';
import type { World } from '../world.ts';
import { getAvailableBalance, getTradingEvents, getTradingFees, publishBalances } from './accounts.ts';
import { getLadder, type Offer } from './ladder.ts';
import {
  BUY,
  getFills,
  getOpenOrders,
  getOrders,
  getRemainingAmount,
  isOpen,
  kinds,
  type Order,
  type OrderKind,
  SELL,
  type Side,
  states,
} from './orders.ts';
import type { Pair } from './pairs.ts';
import { getLastPrice } from './prices.ts';

/** The ids that were given out last, and the world's age up to which open orders have been executed. */
const getCounters = createWorldState(() => ({ lastOrderId: 481_200, lastFillId: 9_000, executedUntil: 0 }));

/** Returns the refusal of a request, with its reason in the customer's language. */
export const createRefusal = (customer: Customer, texts: Texts) =>
  new Refusal(400, { message: localize(customer.language, texts) });

/** Returns the smallest order of a pair, worth about five dollars. */
export function getMinimumOrder(pair: Pair, world: World) {
  const age = world.clock.age();
  const getMinimum = (ticker: string) =>
    new Decimal(5).div(getMidPrice(ticker, 'USD', age)).toSignificantDigits(1);
  return { base: getMinimum(pair.base), quote: getMinimum(pair.quote) };
}

const statusNames = {
  [states.executed]: 'executed_completely',
  [states.partlyExecuted]: 'executed_partially',
  [states.open]: 'waiting',
  [states.cancelled]: 'canceled',
};

function publishOrder(order: Order, world: World): void {
  const { id, pair, side, state, executed, amount, total, price, updated, owner } = order;
  const hasFills = executed.gt(0);
  const averagePrice = hasFills ? total.div(executed).toDecimalPlaces(pair.quoteDecimals) : price;
  getTradingEvents(world).emit(`${owner.uuid}:order`, {
    id,
    amount: (hasFills ? executed : amount).toNumber(),
    price: averagePrice.toNumber(),
    updated_at: new Date(updated).toISOString(),
    pair: pair.code,
    side: side === BUY ? 'buy' : 'sell',
    status: statusNames[state],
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
function executeTrade(trade: Trade, world: World): void {
  const { taker, maker, pair, takerSide, amount, price, at } = trade;
  const total = roundToCurrency(amount.times(price), pair.quote);
  const [buyOrder, sellOrder] = takerSide === BUY ? [taker, maker] : [maker, taker];
  const getAccount = (order?: Order) => (order ? getSideAccount(order.owner.uuid, 'trade') : house.stock);
  const createFeeEntries = (order: Order | undefined, received: Decimal, currency: string) => {
    if (!order) return [];
    const fees = getTradingFees(order.owner, pair, world);
    const feePercent = order === maker ? fees.maker : fees.taker;
    const fee = calculateFee(received, feePercent, currency);
    return [{ from: getAccount(order), to: house.fees, currency, amount: fee }];
  };
  world.books.post([
    { from: getAccount(buyOrder), to: getAccount(sellOrder), currency: pair.quote, amount: total },
    { from: getAccount(sellOrder), to: getAccount(buyOrder), currency: pair.base, amount },
    ...createFeeEntries(buyOrder, amount, pair.base),
    ...createFeeEntries(sellOrder, total, pair.quote),
  ]);

  const counters = getCounters(world);
  for (const order of [maker, taker]) {
    if (!order) continue;
    order.executed = order.executed.plus(amount);
    order.total = order.total.plus(total);
    order.updated = at;
    order.state = getRemainingAmount(order).lte(0) ? states.executed : states.partlyExecuted;
    if (order.state === states.executed) getOpenOrders(world).delete(order);
    counters.lastFillId += 1;
    const fill = { id: counters.lastFillId, order, amount, price, isMaker: order === maker, at };
    getFills(order.owner, world).unshift(fill);
  }
}

/** An offer that matches an order: another customer's `order`, or the `offer` of a market maker. */
interface Counterpart extends Offer {
  order?: Order;
  offer?: Offer;
}

const compareByAge = (a: Order, b: Order) => a.created - b.created || a.id - b.id;

/**
 * Returns the offers that match an order, best price first. At the same price customers come before market
 * makers, and older orders before newer ones.
 */
function getCounterparts(order: Order, age: number, world: World): Counterpart[] {
  const { pair, side, owner, kind, price: limit } = order;
  const isBuy = side === BUY;
  const ladder = getLadder(pair, world, age);
  const makerOffers = (isBuy ? ladder.asks : ladder.bids).map((offer) => ({ ...offer, offer }));
  const customerOffers = [...getOpenOrders(world)]
    .filter(
      (candidate) =>
        candidate.pair === pair &&
        candidate.side !== side &&
        candidate.owner !== owner &&
        !candidate.waitsFor,
    )
    .sort(compareByAge)
    .map((match) => ({ price: match.price, amount: getRemainingAmount(match), order: match }));
  const isWithinLimit = (price: Decimal) =>
    kind === kinds.market || (isBuy ? price.lte(limit) : price.gte(limit));
  return [...customerOffers, ...makerOffers]
    .filter(({ price, amount }) => amount.gt(0) && isWithinLimit(price))
    .sort((a, b) => (isBuy ? a.price.comparedTo(b.price) : b.price.comparedTo(a.price)));
}

/** Returns whether the current offers can execute an order completely. */
function isFillable(order: Order, age: number, world: World): boolean {
  const offers = getCounterparts(order, age, world);
  return offers.reduce((sum, { amount }) => sum.plus(amount), new Decimal(0)).gte(order.amount);
}

/** Executes as much of an order as the current offers allow. */
function matchOrder(order: Order, age: number, at: number, world: World): void {
  const { pair, side } = order;
  for (const counterpart of getCounterparts(order, age, world)) {
    const { price, offer, order: maker } = counterpart;
    const amount = Decimal.min(getRemainingAmount(order), counterpart.amount);
    if (amount.lte(0)) break;
    executeTrade({ taker: order, maker, pair, takerSide: side, amount, price, at }, world);
    if (offer) offer.amount = offer.amount.minus(amount);
    if (maker) publishOrder(maker, world);
  }
}

/** Lets market makers execute an order in the book once their own prices reach its limit. */
function fillRestingOrder(order: Order, age: number, at: number, world: World): void {
  const { pair, side, price } = order;
  const takerSide = side === BUY ? SELL : BUY;
  const executedBefore = order.executed;
  for (const { offer } of getCounterparts(order, age, world)) {
    if (!offer) continue;
    const amount = Decimal.min(getRemainingAmount(order), offer.amount);
    if (amount.lte(0)) continue;
    executeTrade({ maker: order, pair, takerSide, amount, price, at }, world);
    offer.amount = offer.amount.minus(amount);
  }
  if (!order.executed.eq(executedBefore)) publishOrder(order, world);
}

/** Lets a stop order enter the book if the last price has reached its stop. */
function triggerStopOrder(order: Order, age: number, world: World): void {
  const { waitsFor, side, pair } = order;
  if (!waitsFor) return;
  const isBuy = side === BUY;
  const last = getLastPrice(pair, age, world);
  let stop: Decimal;
  if ('distance' in waitsFor) {
    // A trailing stop follows the best price so far, at a distance in percent.
    waitsFor.peak = isBuy ? Decimal.min(waitsFor.peak, last) : Decimal.max(waitsFor.peak, last);
    const distance = waitsFor.distance.div(isBuy ? 100 : -100);
    stop = waitsFor.peak.times(distance.plus(1));
  } else stop = waitsFor.stop;
  const isReached = isBuy ? last.gte(stop) : last.lte(stop);
  if (isReached) order.waitsFor = undefined;
}

const STEP_MS = 10_000;
const MAX_STEPS = 24;

/**
 * Executes open orders as the market would have done since the last call. Prices are calculated only on
 * request, so nothing is executed in between.
 */
export function executeOpenOrders(world: World): void {
  const counters = getCounters(world);
  const now = world.clock.age();
  const elapsed = Math.max(0, now - counters.executedUntil);
  counters.executedUntil = now;
  const steps = Math.min(MAX_STEPS, Math.ceil(elapsed / STEP_MS) || 1);
  const worldCreatedAt = world.clock.now() - now;
  for (let step = 1; step <= steps; step += 1) {
    const age = now - (elapsed * (steps - step)) / steps;
    executeOpenOrdersAt(age, worldCreatedAt + age, world);
  }
}

/** Executes open orders at the prices of one moment, which is given as `age` and as clock time. */
function executeOpenOrdersAt(age: number, at: number, world: World): void {
  const orders = [...getOpenOrders(world)].filter(({ created }) => created <= at).sort(compareByAge);
  for (const order of orders) {
    const wasWaiting = order.waitsFor !== undefined;
    if (wasWaiting) triggerStopOrder(order, age, world);
    if (order.waitsFor || !isOpen(order)) continue;
    if (!wasWaiting) fillRestingOrder(order, age, at, world);
    else if (order.fillOrKill && !isFillable(order, age, world)) cancelOrder(order, world, at);
    else {
      matchOrder(order, age, at, world);
      publishOrder(order, world);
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
function getAffordableAmount(order: Order, budget: Decimal, world: World): Decimal {
  let remainingBudget = budget;
  let amount = new Decimal(0);
  for (const offer of getCounterparts(order, world.clock.age(), world)) {
    const affordable = roundToCurrency(remainingBudget.div(offer.price), order.pair.base);
    const bought = Decimal.min(offer.amount, affordable);
    amount = amount.plus(bought);
    remainingBudget = remainingBudget.minus(bought.times(offer.price));
  }
  return amount;
}

function createOrder(request: OrderRequest, age: number, customer: Customer, world: World): Order {
  const { pair, side, kind, price, amount, budget, stop, distance, fillOrKill } = request;
  const now = world.clock.now();
  const counters = getCounters(world);
  counters.lastOrderId += 1;
  const order: Order = {
    id: counters.lastOrderId,
    code: `ZT-${(counters.lastOrderId * 7_919).toString(36).toUpperCase()}`,
    owner: customer,
    pair,
    side,
    kind,
    state: states.open,
    price,
    amount: roundToCurrency(amount ?? budget?.div(price) ?? new Decimal(0), pair.base),
    executed: new Decimal(0),
    total: new Decimal(0),
    created: now,
    updated: now,
    fillOrKill,
    ...(stop && { waitsFor: { stop } }),
    ...(distance && { waitsFor: { distance, peak: getLastPrice(pair, age, world) } }),
  };
  if (kind === kinds.market && budget) order.amount = getAffordableAmount(order, budget, world);
  return order;
}

/** Refuses an order for a coin whose trading is suspended. */
function checkTradable({ owner, pair }: Order, world: World): void {
  if (isOn(`currency ${pair.base} TRADE`, world)) return;
  throw createRefusal(owner, {
    es: `No se puede operar con ${pair.base}.`,
    pt: `Não é possível operar ${pair.base}.`,
    en: `${pair.base} can't be traded.`,
  });
}

/** Refuses an order that is too small, or that costs more than the customer's trading account has. */
function checkCost(order: Order, budget: Decimal | undefined, world: World): void {
  const { owner, pair, side, amount, price } = order;
  const minimum = getMinimumOrder(pair, world);
  const { currency, cost, minimumCost } =
    side === BUY
      ? { currency: pair.quote, cost: budget ?? amount.times(price), minimumCost: minimum.quote }
      : { currency: pair.base, cost: amount, minimumCost: minimum.base };
  if (cost.lt(minimumCost)) {
    const minimumText = `${minimumCost.toFixed()} ${currency}`;
    throw createRefusal(owner, {
      es: `El mínimo para este par es ${minimumText}.`,
      pt: `O mínimo para este par é ${minimumText}.`,
      en: `The minimum for this pair is ${minimumText}.`,
    });
  }
  if (cost.gt(getAvailableBalance(owner, currency, world)))
    throw createRefusal(owner, {
      es: `No tienes suficiente ${currency} en tu cuenta de Trade.`,
      pt: `Você não tem ${currency} suficiente na sua conta do Trade.`,
      en: `You don't have enough ${currency} in your Trade account.`,
    });
}

/** Refuses a stop order that the current price would trigger at once. */
function checkStop(order: Order, age: number, world: World): void {
  triggerStopOrder(order, age, world);
  if (order.waitsFor) return;
  const isBuy = order.side === BUY;
  throw createRefusal(order.owner, {
    es: `El precio stop tiene que ser ${isBuy ? 'mayor' : 'menor'} que el del mercado.`,
    pt: `O preço stop precisa ser ${isBuy ? 'maior' : 'menor'} que o do mercado.`,
    en: `The stop price has to be ${isBuy ? 'above' : 'below'} the market price.`,
  });
}

/** Refuses a fill-or-kill order that the current offers can't execute completely. */
function checkFillOrKill(order: Order, age: number, world: World): void {
  if (isFillable(order, age, world)) return;
  throw createRefusal(order.owner, {
    es: 'Nadie ofrece todo ese monto a ese precio, así que no creamos la orden.',
    pt: 'Ninguém oferece todo esse valor por esse preço, então não criamos a ordem.',
    en: 'Nobody offers that whole amount at that price, so we did not place the order.',
  });
}

export function placeOrder(request: OrderRequest, customer: Customer, world: World): Order {
  executeOpenOrders(world);
  const age = world.clock.age();
  const order = createOrder(request, age, customer, world);
  checkTradable(order, world);
  checkCost(order, request.budget, world);
  if (order.waitsFor) checkStop(order, age, world);
  else if (order.fillOrKill) checkFillOrKill(order, age, world);

  getOrders(customer, world).unshift(order);
  if (!order.waitsFor) matchOrder(order, age, order.created, world);
  if (order.kind === kinds.market) {
    // What the current offers can't execute of a market order is cancelled.
    if (isOpen(order)) order.state = states.cancelled;
    if (order.executed.gt(0))
      order.price = order.total.div(order.executed).toDecimalPlaces(order.pair.quoteDecimals);
  } else if (isOpen(order)) getOpenOrders(world).add(order);
  publishOrder(order, world);
  return order;
}

export function cancelOrder(order: Order, world: World, at = world.clock.now()): void {
  getOpenOrders(world).delete(order);
  order.state = states.cancelled;
  order.updated = at;
  publishOrder(order, world);
}

export interface Level {
  price: Decimal;
  amount: Decimal;
  users: string[];
}

const MAX_LEVELS = 20;
/** The ids of the market makers, without the last digit. */
const MAKER_ID_PREFIX = 'c0ffee00-0000-4000-a000-00000000000';

/** Returns the public order book: one level for each price, with the ids of the users at that price. */
export function getOrderBook(pair: Pair, world: World): { bids: Level[]; asks: Level[] } {
  const ladder = getLadder(pair, world);
  const orders = [...getOpenOrders(world)].filter((order) => order.pair === pair && !order.waitsFor);
  const getLevels = (side: Side, makerOffers: Offer[]): Level[] => {
    const levels = new Map<string, Level>();
    const addOffer = (price: Decimal, amount: Decimal, userId: string) => {
      if (amount.lte(0)) return;
      const key = price.toFixed();
      const level = levels.get(key) ?? { price, amount: new Decimal(0), users: [] };
      const users = level.users.includes(userId) ? level.users : [...level.users, userId];
      levels.set(key, { price, amount: level.amount.plus(amount), users });
    };
    for (const [index, { price, amount }] of makerOffers.entries())
      addOffer(price, amount, `${MAKER_ID_PREFIX}${index % 3}`);
    for (const order of orders)
      if (order.side === side) addOffer(order.price, getRemainingAmount(order), order.owner.uuid);
    return [...levels.values()]
      .sort((a, b) => (side === BUY ? b.price.comparedTo(a.price) : a.price.comparedTo(b.price)))
      .slice(0, MAX_LEVELS);
  };
  return { bids: getLevels(BUY, ladder.bids), asks: getLevels(SELL, ladder.asks) };
}
