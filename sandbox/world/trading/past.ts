import { Decimal } from 'decimal.js';
import type { Customer } from '../customers.ts';
import { receiveMoney } from '../operations/receive.ts';
import type { World } from '../world.ts';
import { getAvailableBalance, getTrader } from './accounts.ts';
import { cancelOrder, getMinimumOrder, placeOrder } from './exchange.ts';
import { BUY, kinds, SELL } from './orders.ts';
import { findPair, type Pair } from './pairs.ts';
import { getLastPrice } from './prices.ts';
import { transfer } from './transfers.ts';

const favoritePairs = ['BTC_USDT', 'ETH_USDT', 'SOL_USDT'].map(findPair);

/** Starts the history of a trader: deposits money and moves most of it to the trading account. */
export function beginTrading(customer: Customer, world: World): void {
  const amount = new Decimal(4_000);
  receiveMoney({ gateway: 'crypto', currency: 'USDT', amount }, customer, world);
  transfer({ amount: amount.times(0.9), currency: 'USDT', toTrade: true }, customer, world);
  const trader = getTrader(customer, world);
  trader.devices = ['SUPERAPP_ANDROID'];
  for (const { code } of favoritePairs) trader.favorites.add(code);
}

/** Returns the last price of a pair, multiplied by a factor. */
const getPriceTimes = (factor: number, pair: Pair, world: World) =>
  getLastPrice(pair, world.clock.age(), world).times(factor).toDecimalPlaces(pair.quoteDecimals);

/** One day of a trader: buys, sells half of it again, then places a third order and cancels it. */
export function tradeADay(day: number, customer: Customer, world: World): void {
  const pair = favoritePairs[day % favoritePairs.length] as Pair;
  const marketPrice = getPriceTimes(1, pair, world);
  const budget = new Decimal(40 + (day % 5) * 25);
  placeOrder({ pair, side: BUY, kind: kinds.market, price: marketPrice, budget }, customer, world);

  const half = getAvailableBalance(customer, pair.base, world).div(2).toDecimalPlaces(pair.baseDecimals);
  if (half.gte(getMinimumOrder(pair, world).base)) {
    const price = getPriceTimes(0.995, pair, world);
    placeOrder({ pair, side: SELL, kind: kinds.limit, price, amount: half }, customer, world);
  }

  const lowPrice = getPriceTimes(0.9, pair, world);
  const lowBid = { pair, side: BUY, kind: kinds.limit, price: lowPrice, budget } as const;
  cancelOrder(placeOrder(lowBid, customer, world), world);
}

/** Places the orders that are still open today. */
export function placeOpenOrders(customer: Customer, world: World): void {
  for (const [index, pair] of favoritePairs.entries()) {
    const price = getPriceTimes(0.88 - index / 50, pair, world);
    placeOrder({ pair, side: BUY, kind: kinds.limit, price, budget: new Decimal(120) }, customer, world);
  }
}
