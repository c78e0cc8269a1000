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
import { milliseconds } from '../../world/clock.ts';
import type { Customer } from '../../world/customers.ts';
import { cancelOrder, type OrderRequest, placeOrder } from '../../world/trading/exchange.ts';
import {
  BUY,
  getOrders,
  getRemainingAmount,
  isOpen,
  kinds,
  type Order,
  type OrderKind,
  SELL,
  type Side,
  states,
} from '../../world/trading/orders.ts';
import { findPair } from '../../world/trading/pairs.ts';
import type { World } from '../../world/world.ts';
import { authenticateTrader } from './trader.ts';

const commonFields = { pair: nonEmptyText, type: integer, subtype: integer, unit_price: positiveNumber };
const amountField = { amount: positiveNumber };
const budgetField = { request_price: positiveNumber };
const stopLimitFields = { ...amountField, stop_price: positiveNumber, fill_or_kill: flag };
const trailingStopFields = { ...amountField, distance: positiveNumber };

/**
 * The request fields of each kind of order. For limit and market orders, buyers send the total that they
 * spend and sellers the amount that they sell.
 */
const fieldsByKind: Record<Side, Record<OrderKind, Fields>> = {
  [BUY]: {
    [kinds.limit]: { ...budgetField, fill_or_kill: flag },
    [kinds.market]: budgetField,
    [kinds.stopLimit]: stopLimitFields,
    [kinds.trailingStop]: trailingStopFields,
  },
  [SELL]: {
    [kinds.limit]: { ...amountField, fill_or_kill: flag },
    [kinds.market]: amountField,
    [kinds.stopLimit]: stopLimitFields,
    [kinds.trailingStop]: trailingStopFields,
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
  const fields = { ...commonFields, ...fieldsByKind[side][kind] };
  // The fields depend on the kind of order, so their types can't be inferred.
  const body = readFields(fields, requestBody) as unknown as OrderBody;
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
  const remaining = getRemainingAmount(order);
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

/** Returns one page of orders. The first page has the number 1. */
function paginate(orders: Order[], pageNumber: number, pageSize: number) {
  return envelope({
    orders: orders.slice((pageNumber - 1) * pageSize, pageNumber * pageSize).map(describeOrder),
    pagination: { current_page: pageNumber, total_pages: Math.ceil(orders.length / pageSize) },
  });
}

const pageFields = { current_page: integer, page_size: integer };

/** Cancels the customer's open orders, either of one pair or of all pairs. */
function cancelOpenOrders(customer: Customer, world: World, pairCode?: string) {
  const openOrders = getOrders(customer, world).filter(
    (order) => isOpen(order) && (!pairCode || order.pair.code === pairCode),
  );
  for (const order of openOrders) cancelOrder(order, world);
  return envelope({ canceled: openOrders.length });
}

// The dates in the query are days in the customer's time zone, which the back end doesn't know. The range
// therefore covers these days in every time zone, from UTC+14 to UTC-12.
const startOfDay = (day: string) => Date.parse(`${day}T00:00:00Z`) - milliseconds({ hours: 14 });
const endOfDay = (day: string) => Date.parse(`${day}T23:59:59Z`) + milliseconds({ hours: 12 });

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
        const order = placeOrder(readOrder(request.rawBody), customer, world);
        return envelope(describeOrder(order));
      },
    }),
    route({
      method: 'DELETE',
      path: '/v2/market/my_orders/',
      needs: 'deviceId',
      body: { id: integer },
      answer(request, world) {
        const customer = authenticateTrader(request, world);
        const order = getOrders(customer, world).find(({ id }) => id === request.body.id);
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
      answer: (request, world) => cancelOpenOrders(authenticateTrader(request, world), world),
    }),
    route({
      method: 'DELETE',
      path: '/user/market/order/:pair',
      needs: 'deviceId',
      answer: (request, world) =>
        cancelOpenOrders(authenticateTrader(request, world), world, findPair(request.params.pair).code),
    }),
    route({
      method: 'GET',
      path: '/v2/market/my_orders/list',
      needs: 'deviceId',
      query: {
        ...pageFields,
        status: optional(integer),
        type: optional(integer),
        pair: optional(nonEmptyText),
        start_date: optional(nonEmptyText),
        end_date: optional(nonEmptyText),
      },
      answer(request, world) {
        const { current_page, page_size, type, pair, start_date, end_date } = request.query;
        const statuses = new URLSearchParams(request.search).getAll('status').map(Number);
        const orders = getOrders(authenticateTrader(request, world), world).filter(
          (order) =>
            (statuses.length === 0 || statuses.includes(order.state)) &&
            (!type || order.side === type) &&
            (!pair || order.pair.code === pair) &&
            (!start_date || order.created >= startOfDay(start_date)) &&
            (!end_date || order.created <= endOfDay(end_date)),
        );
        return paginate(orders, current_page, page_size);
      },
    }),
    route({
      method: 'GET',
      path: '/v2/market/my_orders/all/',
      needs: 'deviceId',
      query: pageFields,
      answer(request, world) {
        const orders = getOrders(authenticateTrader(request, world), world);
        return paginate(orders, request.query.current_page, request.query.page_size);
      },
    }),
  ],
};
