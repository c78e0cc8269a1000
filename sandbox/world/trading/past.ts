import { Decimal } from 'decimal.js';
import type { Customer } from '../customers.ts';
import { receive } from '../operations/receive.ts';
import type { World } from '../world.ts';
import { availableOf, traderOf } from './accounts.ts';
import { cancelOrder, minimumOf, placeOrder } from './exchange.ts';
import { BUY, kinds, SELL } from './orders.ts';
import { findPair, type Pair } from './pairs.ts';
import { lastPrice } from './prices.ts';
import { transfer } from './transfers.ts';

const favorites = ['BTC_USDT', 'ETH_USDT', 'SOL_USDT'].map(findPair);

/** Starts the history of a trader: deposits money and moves most of it to the trading account. */
export function beginTrading(customer: Customer, world: World): void {
  const amount = new Decimal(4_000);
  receive({ gateway: 'crypto', currency: 'USDT', amount }, customer, world);
  transfer({ amount: amount.times(0.9), currency: 'USDT', toTrade: true }, customer, world);
  const trader = traderOf(customer, world);
  trader.devices = ['SUPERAPP_ANDROID'];
  for (const { code } of favorites) trader.favorites.add(code);
}

const near = (pair: Pair, share: number, world: World) =>
  lastPrice(pair, world.clock.age(), world).times(share).toDecimalPlaces(pair.quoteDecimals);

/** One day of a trader: buys, sells half of it again, then places a third order and cancels it. */
export function tradeADay(day: number, customer: Customer, world: World): void {
  const pair = favorites[day % favorites.length] as Pair;
  const price = near(pair, 1, world);
  const budget = new Decimal(40 + (day % 5) * 25);
  placeOrder({ pair, side: BUY, kind: kinds.market, price, budget }, customer, world);
  const half = availableOf(customer, pair.base, world).div(2).toDecimalPlaces(pair.baseDecimals);
  if (half.gte(minimumOf(pair, world).base))
    placeOrder(
      { pair, side: SELL, kind: kinds.limit, price: near(pair, 0.995, world), amount: half },
      customer,
      world,
    );
  const bid = { pair, side: BUY, kind: kinds.limit, price: near(pair, 0.9, world), budget } as const;
  cancelOrder(placeOrder(bid, customer, world), world);
}

/** Places the orders that are still open today. */
export function placeOpenOrders(customer: Customer, world: World): void {
  for (const [index, pair] of favorites.entries()) {
    const price = near(pair, 0.88 - index / 50, world);
    placeOrder({ pair, side: BUY, kind: kinds.limit, price, budget: new Decimal(120) }, customer, world);
  }
}
