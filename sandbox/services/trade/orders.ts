import type { Decimal } from 'decimal.js';
import { envelope } from '../../http/envelope.ts';
import {
  type Fields,
  flag,
  integer,
  isRecord,
  nonEmptyText,
  optional,
  positiveNumber,
  readFields,
} from '../../http/fields.ts';
import { localize } from '../../http/localize.ts';
import { Refusal } from '../../http/refusal.ts';
import { route } from '../../http/router.ts';
import type { Customer } from '../../world/customers.ts';
import { cancelOrder, type OrderRequest, placeOrder } from '../../world/trading/exchange.ts';
import {
  BUY,
  isOpen,
  kinds,
  type Order,
  type OrderKind,
  ordersOf,
  remainingOf,
  SELL,
  type Side,
  states,
} from '../../world/trading/orders.ts';
import { findPair } from '../../world/trading/pairs.ts';
import type { World } from '../../world/world.ts';
import { authenticateTrader } from './trader.ts';

const shared = { pair: nonEmptyText, type: integer, subtype: integer, unit_price: positiveNumber };
const amount = { amount: positiveNumber };
const budget = { request_price: positiveNumber };
const stopLimit = { ...amount, stop_price: positiveNumber, fill_or_kill: flag };
const trailingStop = { ...amount, distance: positiveNumber };

/**
 * The request fields of each kind of order. For limit and market orders, buyers send the total that they
 * spend and sellers the amount that they sell.
 */
const bodies: Record<Side, Record<OrderKind, Fields>> = {
  [BUY]: {
    [kinds.limit]: { ...budget, fill_or_kill: flag },
    [kinds.market]: budget,
    [kinds.stopLimit]: stopLimit,
    [kinds.trailingStop]: trailingStop,
  },
  [SELL]: {
    [kinds.limit]: { ...amount, fill_or_kill: flag },
    [kinds.market]: amount,
    [kinds.stopLimit]: stopLimit,
    [kinds.trailingStop]: trailingStop,
  },
};

interface OrderBody {
  pair: string;
  unit_price: Decimal;
  amount?: Decimal;
  request_price?: Decimal;
  stop_price?: Decimal;
  distance?: Decimal;
  fill_or_kill?: boolean;
}

function readOrder(requestBody: unknown): OrderRequest {
  const { type, subtype } = isRecord(requestBody) ? requestBody : {};
  const side = type === BUY || type === SELL ? type : undefined;
  const kind = Object.values(kinds).find((candidate) => candidate === subtype);
  if (!side || !kind) throw new Refusal(400, { message: 'There is no such type of order.' });
  const body = readFields({ ...shared, ...bodies[side][kind] }, requestBody) as unknown as OrderBody;
  return {
    pair: findPair(body.pair),
    side,
    kind,
    price: body.unit_price,
    amount: body.amount,
    budget: body.request_price,
    stop: body.stop_price,
    distance: body.distance,
    fillOrKill: body.fill_or_kill,
  };
}

function describeOrder(order: Order) {
  const { id, code, side, kind, state, pair, price, amount: requested, executed, total, created } = order;
  const remaining = remainingOf(order);
  return {
    id,
    code,
    type: side,
    subtype: kind,
    status: state,
    pair: {
      code: pair.code,
      base: pair.base,
      quote: pair.quote,
      decimal_places_base: pair.baseDecimals,
      decimal_places_quote: pair.quoteDecimals,
    },
    unit_price: price.toNumber(),
    requested_amount: requested.toNumber(),
    executed_amount: executed.toNumber(),
    remaining_amount: remaining.toNumber(),
    total_price: total.toNumber(),
    remaining_price: remaining.times(price).toDecimalPlaces(8).toNumber(),
    create_date: new Date(created).toISOString(),
  };
}

function page(orders: Order[], number: number, size: number) {
  return envelope({
    orders: orders.slice((number - 1) * size, number * size).map(describeOrder),
    pagination: { current_page: number, total_pages: Math.ceil(orders.length / size) },
  });
}

const paging = { current_page: integer, page_size: integer };

function cancelAll(customer: Customer, world: World, pairCode?: string) {
  const open = ordersOf(customer, world).filter(
    (order) => isOpen(order) && (!pairCode || order.pair.code === pairCode),
  );
  for (const order of open) cancelOrder(order, world);
  return envelope({ canceled: open.length });
}

/**
 * The dates in the query are days in the customer's time zone, which the back end doesn't know. The range
 * therefore covers these days in every time zone.
 */
const endOfDay = (day: string) => Date.parse(`${day}T23:59:59Z`) + 12 * 3_600_000;
const startOfDay = (day: string) => Date.parse(`${day}T00:00:00Z`) - 14 * 3_600_000;

export const tradeOrders = {
  prefix: '/trade',
  routes: [
    route({
      method: 'POST',
      path: '/v2/market/create_order/',
      needs: 'deviceId',
      reads: 'any',
      answer(request, world) {
        const customer = authenticateTrader(request, world);
        return envelope(describeOrder(placeOrder(readOrder(request.given), customer, world)));
      },
    }),
    route({
      method: 'DELETE',
      path: '/v2/market/my_orders/',
      needs: 'deviceId',
      body: { id: integer },
      answer(request, world) {
        const customer = authenticateTrader(request, world);
        const order = ordersOf(customer, world).find(({ id }) => id === request.body.id);
        if (!order || !isOpen(order))
          // 400 means that the order was already cancelled, 409 that it was executed or doesn't exist.
          throw new Refusal(order?.state === states.cancelled ? 400 : 409, {
            message: localize(customer.language, {
              es: 'Esta orden ya no está abierta.',
              pt: 'Esta ordem não está mais aberta.',
              en: 'This order is no longer open.',
            }),
          });
        cancelOrder(order, world);
        return envelope(describeOrder(order));
      },
    }),
    route({
      method: 'DELETE',
      path: '/user/market/order',
      needs: 'deviceId',
      answer: (request, world) => cancelAll(authenticateTrader(request, world), world),
    }),
    route({
      method: 'DELETE',
      path: '/user/market/order/:pair',
      needs: 'deviceId',
      answer: (request, world) =>
        cancelAll(authenticateTrader(request, world), world, findPair(request.params.pair).code),
    }),
    route({
      method: 'GET',
      path: '/v2/market/my_orders/list',
      needs: 'deviceId',
      query: {
        ...paging,
        status: optional(integer),
        type: optional(integer),
        pair: optional(nonEmptyText),
        start_date: optional(nonEmptyText),
        end_date: optional(nonEmptyText),
      },
      answer(request, world) {
        const { current_page, page_size, type, pair, start_date, end_date } = request.query;
        const statuses = new URLSearchParams(request.search).getAll('status').map(Number);
        const orders = ordersOf(authenticateTrader(request, world), world).filter(
          (order) =>
            (statuses.length === 0 || statuses.includes(order.state)) &&
            (!type || order.side === type) &&
            (!pair || order.pair.code === pair) &&
            (!start_date || order.created >= startOfDay(start_date)) &&
            (!end_date || order.created <= endOfDay(end_date)),
        );
        return page(orders, current_page, page_size);
      },
    }),
    route({
      method: 'GET',
      path: '/v2/market/my_orders/all/',
      needs: 'deviceId',
      query: paging,
      answer(request, world) {
        const orders = ordersOf(authenticateTrader(request, world), world);
        return page(orders, request.query.current_page, request.query.page_size);
      },
    }),
  ],
};
