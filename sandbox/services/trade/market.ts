import { setTimeout as wait } from 'node:timers/promises';
import { Decimal } from 'decimal.js';
import { envelope } from '../../http/envelope.ts';
import { amountOrZero, integer, nonEmptyText, oneOf, optional, text } from '../../http/fields.ts';
import { Refusal } from '../../http/refusal.ts';
import { route } from '../../http/router.ts';
import { milliseconds } from '../../world/clock.ts';
import { fiatTickers } from '../../world/countries.ts';
import { currencies, getCurrencyName, getOfferedTickers } from '../../world/currencies.ts';
import type { Customer } from '../../world/customers.ts';
import { getValueIn } from '../../world/pricing.ts';
import { isOn } from '../../world/switches.ts';
import { getTrader } from '../../world/trading/accounts.ts';
import { createRefusal, getMinimumOrder, getOrderBook, type Level } from '../../world/trading/exchange.ts';
import { BUY, getFills, SELL } from '../../world/trading/orders.ts';
import {
  findPair,
  type Pair,
  pairs,
  promotions,
  tradedTickers,
  undescribedTicker,
} from '../../world/trading/pairs.ts';
import { getDailyStats, getLastPrice, getPhase, noise } from '../../world/trading/prices.ts';
import type { World } from '../../world/world.ts';
import { authenticateTrader } from './trader.ts';

/** Turns the name of a coin category into the trading back end's code for it. */
const getCategoryCode = (name: string) => name.toLowerCase().replace(/\W+/g, '-');
const categories = [
  ...new Set(tradedTickers.flatMap((ticker) => currencies.get(ticker)?.categories ?? [])),
].map((name) => ({ code: getCategoryCode(name), name }));

const MAX_TRADES = 50;

export const tradeMarket = {
  prefix: '/trade',
  routes: [
    route({
      method: 'GET',
      path: '/v2/market/summary/',
      needs: 'deviceId',
      answer(request, world) {
        const { account } = authenticateTrader(request, world);
        // Other currencies, such as the money of another country, couldn't be moved to the customer's wallet.
        const offeredTickers = getOfferedTickers(account);
        const offeredPairs = pairs.filter(({ base, quote }) =>
          [base, quote].every((ticker) => offeredTickers.includes(ticker)),
        );
        return envelope(offeredPairs.map((pair) => summarizePair(pair, world)));
      },
    }),
    route({
      method: 'GET',
      path: '/v2/settings/currencies/',
      needs: 'deviceId',
      query: { country: text },
      answer(request, world) {
        const { language } = authenticateTrader(request, world);
        return envelope(tradedTickers.map((code, index) => describeCurrency(code, index, language, world)));
      },
    }),
    route({
      method: 'GET',
      path: '/v2/crypto/metadata/',
      needs: 'deviceId',
      answer(request, world) {
        authenticateTrader(request, world);
        const describedTickers = tradedTickers.filter((ticker) => ticker !== undescribedTicker);
        return envelope(
          describedTickers.map((ticker) => ({
            code: ticker,
            categories: (currencies.get(ticker)?.categories ?? []).map(getCategoryCode),
            assets: { icons: { mobile: `${request.origin}/images/coins/${ticker.toLowerCase()}.png` } },
          })),
        );
      },
    }),
    route({
      method: 'GET',
      path: '/v2/crypto_currency/categories/',
      needs: 'deviceId',
      answer(request, world) {
        authenticateTrader(request, world);
        return envelope(categories);
      },
    }),
    route({
      method: 'GET',
      path: '/v2/pairs/favorites',
      needs: 'deviceId',
      answer: (request, world) =>
        envelope([...getTrader(authenticateTrader(request, world), world).favorites]),
    }),
    route({
      method: 'POST',
      path: '/v2/pairs/favorites',
      needs: 'deviceId',
      body: { pair_code: text },
      answer(request, world) {
        const { favorites } = getTrader(authenticateTrader(request, world), world);
        favorites.add(findPair(request.body.pair_code).code);
        return envelope([...favorites]);
      },
    }),
    route({
      method: 'PUT',
      path: '/v2/pairs/favorites',
      needs: 'deviceId',
      body: { pair_code: text },
      answer(request, world) {
        const { favorites } = getTrader(authenticateTrader(request, world), world);
        favorites.delete(request.body.pair_code);
        return envelope([...favorites]);
      },
    }),
    route({
      method: 'GET',
      path: '/pairs/with-fees',
      needs: 'deviceId',
      query: { country: integer },
      answer(request, world) {
        authenticateTrader(request, world);
        return envelope({ pairs: promotions[request.query.country] ?? [] });
      },
    }),
    route({
      method: 'GET',
      path: '/market/order-book/level-2/:pair',
      needs: 'deviceId',
      answer(request, world) {
        authenticateTrader(request, world);
        return envelope(describeBook(findPair(request.params.pair), world));
      },
    }),
    route({
      method: 'GET',
      path: '/market/trade/:pair',
      needs: 'deviceId',
      query: { filter_user: oneOf('true', 'false') },
      answer(request, world) {
        const customer = authenticateTrader(request, world);
        const pair = findPair(request.params.pair);
        const ownTrades = getOwnTrades(customer, pair, world);
        const isOwnOnly = request.query.filter_user === 'true';
        return envelope({ data: isOwnOnly ? ownTrades : addOtherTrades(ownTrades, pair, world) });
      },
    }),
    route({
      method: 'GET',
      path: '/v2/market/order/minimum_values/',
      needs: 'deviceId',
      query: { pair_code: nonEmptyText },
      answer(request, world) {
        authenticateTrader(request, world);
        const { base, quote } = getMinimumOrder(findPair(request.query.pair_code), world);
        return envelope({ min_quote_amount: quote.toNumber(), min_base_amount: base.toNumber() });
      },
    }),
    route({
      method: 'GET',
      path: '/market/order/price/estimate',
      needs: 'deviceId',
      // This route expects the quote currency first: "USDTBTC".
      query: {
        pair: nonEmptyText,
        side: oneOf('1', '2', 'buy', 'sell'),
        value: optional(amountOrZero),
        amount: optional(amountOrZero),
      },
      async answer(request, world) {
        const customer = authenticateTrader(request, world);
        const { pair: pairCode, side, value, amount } = request.query;
        const pair = pairs.find(({ base, quote }) => `${quote}${base}` === pairCode);
        if (!pair) throw new Refusal(404, { message: `There is no pair "${pairCode}".` });
        const isBuy = side === '1' || side === 'buy';
        // Buyers send what they spend in the quote currency, sellers the amount that they sell.
        const orderSize = isBuy ? value : amount;
        if (!orderSize)
          throw new Refusal(400, { message: `Send ${isBuy ? 'value' : 'amount'} for this side.` });
        // The delay varies so that responses can arrive out of order, as on a busy market.
        await wait(20 + 180 * noise(orderSize.toNumber() * 1_000, pairCode.length));
        const { bids, asks } = getOrderBook(pair, world);
        const price = isBuy
          ? getAveragePrice(asks, orderSize, 'quote')
          : getAveragePrice(bids, orderSize, 'base');
        if (!price)
          throw createRefusal(customer, {
            es: 'No hay suficientes ofertas para ese monto.',
            pt: 'Não há ofertas suficientes para esse valor.',
            en: "There aren't enough offers for that amount.",
          });
        return envelope({ price: price.toDecimalPlaces(pair.quoteDecimals).toNumber() });
      },
    }),
  ],
};

/**
 * Returns the average price of one unit if the whole order is executed at once, or undefined if the offers
 * aren't enough for that. `sizeCurrency` tells in which currency of the pair `orderSize` is.
 */
function getAveragePrice(
  levels: Level[],
  orderSize: Decimal,
  sizeCurrency: 'quote' | 'base',
): Decimal | undefined {
  let amount = new Decimal(0);
  let total = new Decimal(0);
  for (const level of levels) {
    const remaining =
      sizeCurrency === 'quote' ? orderSize.minus(total).div(level.price) : orderSize.minus(amount);
    const executed = Decimal.min(remaining, level.amount);
    amount = amount.plus(executed);
    total = total.plus(executed.times(level.price));
    if (executed.eq(remaining)) return amount.isZero() ? level.price : total.div(amount);
  }
  return undefined;
}

const getDateIn = (days: number, world: World) =>
  new Date(world.clock.now() + milliseconds({ days })).toISOString();

/** The more a coin is worth, the more decimal places its amounts need. */
function getAmountDecimals(usdPrice: number): number {
  if (usdPrice < 2) return 2;
  return usdPrice < 1_000 ? 6 : 8;
}

function describeCurrency(code: string, order: number, language: string, world: World) {
  const { usdPrice = 1, type } = currencies.get(code) ?? {};
  const isTraded = isOn(`currency ${code} TRADE`, world);
  return {
    code,
    name: getCurrencyName(code, language),
    order,
    is_crypto: type !== 'FIAT',
    decimal_places: getAmountDecimals(usdPrice),
    status: isOn(`currency ${code} LISTING`, world)
      ? { active: true }
      : {
          active: false,
          trading_interruption_date: getDateIn(isTraded ? 4 : -1, world),
          withdrawal_interruption_date: getDateIn(40, world),
        },
    ...(!isTraded && {
      temporary_disabled: { start: getDateIn(-1, world), end: getDateIn(1, world) },
    }),
    networks: [],
  };
}

function summarizePair(pair: Pair, world: World) {
  const { code, name, base, quote, baseDecimals, quoteDecimals } = pair;
  const { last, first, high, low, usdVolume } = getDailyStats(pair, world);
  const age = world.clock.age();
  return {
    base,
    quote,
    pair: {
      code,
      name,
      base,
      quote,
      decimal_places_base: baseDecimals,
      decimal_places_quote: quoteDecimals,
      status: { active: true },
    },
    last_transaction_unit_price: last.toNumber(),
    unit_price_24h: first.toNumber(),
    max_price: high.toNumber(),
    min_price: low.toNumber(),
    volume_24h: getValueIn(base, 'USD', usdVolume, age).toDecimalPlaces(baseDecimals).toNumber(),
    usd_volume: usdVolume.toFixed(2),
    conversions: fiatTickers.map((currency) => ({
      currency_code: currency,
      volume: getValueIn(currency, 'USD', usdVolume, age).toFixed(2),
    })),
  };
}

export function describeBook(pair: Pair, world: World) {
  const { bids, asks } = getOrderBook(pair, world);
  const describeLevel = ({ price, amount, users }: Level) => ({
    price: price.toNumber(),
    amount: amount.toNumber(),
    users,
  });
  return { bids: bids.map(describeLevel), asks: asks.map(describeLevel) };
}

const getOwnTrades = (customer: Customer, pair: Pair, world: World) =>
  getFills(customer, world)
    .filter(({ order }) => order.pair === pair)
    .slice(0, MAX_TRADES)
    .map(({ id, amount, price, order: { side }, isMaker, at }) => ({
      id,
      amount: amount.toNumber(),
      price: price.toNumber(),
      date: new Date(at).toISOString(),
      maker_user_id: isMaker ? customer.uuid : 'c0ffee00-0000-4000-a000-000000000001',
      maker_side: isMaker ? side : getOppositeSide(side),
      taker_side: isMaker ? getOppositeSide(side) : side,
    }));

const getOppositeSide = (side: number) => (side === BUY ? SELL : BUY);

/** Adds the trades of other customers in the last minutes: one in each interval of seven seconds. */
function addOtherTrades(ownTrades: ReturnType<typeof getOwnTrades>, pair: Pair, world: World) {
  const now = world.clock.age();
  const phase = getPhase(pair);
  const smallestAmount = new Decimal(10).pow(-pair.baseDecimals);
  const otherTrades = Array.from({ length: 40 }, (_, index) => {
    const interval = Math.floor(now / 7_000) - index;
    const age = interval * 7_000 + noise(phase, interval) * 6_000;
    const side = noise(phase, interval, 1) < 0.5 ? BUY : SELL;
    const usdValue = new Decimal(20 + 3_000 * noise(phase, interval, 2) ** 3);
    const amount = getValueIn(pair.base, 'USD', usdValue, now).toDecimalPlaces(pair.baseDecimals);
    return {
      id: 1_000_000_000 + interval,
      amount: Decimal.max(amount, smallestAmount).toNumber(),
      price: getLastPrice(pair, age, world).toNumber(),
      date: new Date(world.clock.now() - now + age).toISOString(),
      maker_user_id: 'c0ffee00-0000-4000-a000-000000000002',
      maker_side: getOppositeSide(side),
      taker_side: side,
    };
  });
  return [...ownTrades, ...otherTrades].sort((a, b) => b.date.localeCompare(a.date)).slice(0, MAX_TRADES);
}
