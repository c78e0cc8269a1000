import { setTimeout as wait } from 'node:timers/promises';
import { Decimal } from 'decimal.js';
import { envelope } from '../../http/envelope.ts';
import { amountOrZero, integer, nonEmptyText, oneOf, optional, text } from '../../http/fields.ts';
import { Refusal } from '../../http/refusal.ts';
import { route } from '../../http/router.ts';
import { milliseconds } from '../../world/clock.ts';
import { fiatTickers } from '../../world/countries.ts';
import { currencies } from '../../world/currencies.ts';
import type { Customer } from '../../world/customers.ts';
import { valueIn } from '../../world/pricing.ts';
import { traderOf } from '../../world/trading/accounts.ts';
import { bookOf, type Level, minimumOf } from '../../world/trading/exchange.ts';
import { BUY, fillsOf, SELL } from '../../world/trading/orders.ts';
import {
  findPair,
  type Pair,
  pairs,
  promotions,
  specialCoins,
  tradedTickers,
} from '../../world/trading/pairs.ts';
import { dailyStatsOf, lastPrice, noise, phaseOf } from '../../world/trading/prices.ts';
import type { World } from '../../world/world.ts';
import { authenticateTrader } from './trader.ts';

/** Turns the name of a coin category into the trading back end's code for it. */
const categoryCode = (name: string) => name.toLowerCase().replace(/\W+/g, '-');
const categories = [
  ...new Set(tradedTickers.flatMap((ticker) => currencies.get(ticker)?.categories ?? [])),
].map((name) => ({ code: categoryCode(name), name }));

export const tradeMarket = {
  prefix: '/trade',
  routes: [
    route({
      method: 'GET',
      path: '/v2/market/summary/',
      needs: 'deviceId',
      answer: (request, world) =>
        authenticateTrader(request, world) && envelope(pairs.map((pair) => summarize(pair, world))),
    }),
    route({
      method: 'GET',
      path: '/v2/settings/currencies/',
      needs: 'deviceId',
      query: { country: text },
      answer: (request, world) =>
        authenticateTrader(request, world) &&
        envelope(tradedTickers.map((code, index) => describeCurrency(code, index, world))),
    }),
    route({
      method: 'GET',
      path: '/v2/crypto/metadata/',
      needs: 'deviceId',
      answer: (request, world) =>
        authenticateTrader(request, world) &&
        envelope(
          tradedTickers
            .filter((code) => code !== specialCoins.undescribed)
            .map((code) => ({
              code,
              categories: (currencies.get(code)?.categories ?? []).map(categoryCode),
              assets: { icons: { mobile: `${request.origin}/images/coins/${code.toLowerCase()}.png` } },
            })),
        ),
    }),
    route({
      method: 'GET',
      path: '/v2/crypto_currency/categories/',
      needs: 'deviceId',
      answer: (request, world) => authenticateTrader(request, world) && envelope(categories),
    }),
    route({
      method: 'GET',
      path: '/v2/pairs/favorites',
      needs: 'deviceId',
      answer: (request, world) =>
        envelope([...traderOf(authenticateTrader(request, world), world).favorites]),
    }),
    route({
      method: 'POST',
      path: '/v2/pairs/favorites',
      needs: 'deviceId',
      body: { pair_code: text },
      answer(request, world) {
        const { favorites } = traderOf(authenticateTrader(request, world), world);
        return envelope([...favorites.add(findPair(request.body.pair_code).code)]);
      },
    }),
    route({
      method: 'PUT',
      path: '/v2/pairs/favorites',
      needs: 'deviceId',
      body: { pair_code: text },
      answer(request, world) {
        const { favorites } = traderOf(authenticateTrader(request, world), world);
        favorites.delete(request.body.pair_code);
        return envelope([...favorites]);
      },
    }),
    route({
      method: 'GET',
      path: '/pairs/with-fees',
      needs: 'deviceId',
      query: { country: integer },
      answer: (request, world) =>
        authenticateTrader(request, world) && envelope({ pairs: promotions[request.query.country] ?? [] }),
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
        const own = ownTrades(customer, pair, world);
        return envelope({ data: request.query.filter_user === 'true' ? own : withOthers(own, pair, world) });
      },
    }),
    route({
      method: 'GET',
      path: '/v2/market/order/minimum_values/',
      needs: 'deviceId',
      query: { pair_code: nonEmptyText },
      answer(request, world) {
        authenticateTrader(request, world);
        const { base, quote } = minimumOf(findPair(request.query.pair_code), world);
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
        authenticateTrader(request, world);
        const { pair: code, side, value, amount } = request.query;
        const pair = pairs.find(({ base, quote }) => `${quote}${base}` === code);
        if (!pair) throw new Refusal(404, { message: `There is no pair "${code}".` });
        const buys = side === '1' || side === 'buy';
        const wanted = buys ? value : amount;
        if (!wanted) throw new Refusal(400, { message: `Send ${buys ? 'value' : 'amount'} for this side.` });
        // The delay varies so that responses can arrive out of order, as on a busy market.
        await wait(20 + 180 * noise(wanted.toNumber() * 1_000, code.length));
        const { bids, asks } = bookOf(pair, world);
        return envelope({
          price: averagePrice(buys ? asks : bids, wanted, buys)
            .toDecimalPlaces(pair.quoteDecimals)
            .toNumber(),
        });
      },
    }),
  ],
};

/**
 * Returns the average price of one unit if the whole order is executed at once. `wanted` is in the quote
 * currency if `isTotal` is true, otherwise in the base currency.
 */
function averagePrice(levels: Level[], wanted: Decimal, isTotal: boolean): Decimal {
  let [amount, total] = [new Decimal(0), new Decimal(0)];
  for (const { price, amount: offered } of levels) {
    const left = isTotal ? wanted.minus(total).div(price) : wanted.minus(amount);
    const taken = Decimal.min(left, offered);
    if (taken.lte(0)) break;
    amount = amount.plus(taken);
    total = total.plus(taken.times(price));
  }
  return amount.isZero() ? (levels[0]?.price ?? new Decimal(0)) : total.div(amount);
}

const dateAfter = (days: number, world: World) =>
  new Date(world.clock.now() - world.clock.age() + milliseconds({ days })).toISOString();

function describeCurrency(code: string, order: number, world: World) {
  const { name = code, usd = 1, type } = currencies.get(code) ?? {};
  const { leaving, suspended } = specialCoins;
  return {
    code,
    name,
    order,
    is_crypto: type !== 'FIAT',
    // The more a coin is worth, the more decimal places it needs.
    decimal_places: usd < 2 ? 2 : usd < 1_000 ? 6 : 8,
    status:
      code === leaving.code
        ? {
            active: false,
            trading_interruption_date: dateAfter(leaving.tradingEnds, world),
            withdrawal_interruption_date: dateAfter(leaving.withdrawalsEnd, world),
          }
        : { active: true },
    ...(code === suspended && {
      temporary_disabled: { start: dateAfter(-1, world), end: dateAfter(1, world) },
    }),
    networks: [],
  };
}

function summarize(pair: Pair, world: World) {
  const { code, name, base, quote, baseDecimals, quoteDecimals } = pair;
  const { last, first, high, low, usdVolume } = dailyStatsOf(pair, world);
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
    volume_24h: valueIn(base, 'USD', usdVolume, age).toDecimalPlaces(baseDecimals).toNumber(),
    usd_volume: usdVolume.toFixed(2),
    conversions: fiatTickers.map((currency) => ({
      currency_code: currency,
      volume: valueIn(currency, 'USD', usdVolume, age).toFixed(2),
    })),
  };
}

export function describeBook(pair: Pair, world: World) {
  const { bids, asks } = bookOf(pair, world);
  const describe = ({ price, amount, users }: Level) => ({
    price: price.toNumber(),
    amount: amount.toNumber(),
    users,
  });
  return { bids: bids.map(describe), asks: asks.map(describe) };
}

const ownTrades = (customer: Customer, pair: Pair, world: World) =>
  fillsOf(customer, world)
    .filter(({ order }) => order.pair === pair)
    .slice(0, 50)
    .map(({ id, amount, price, order: { side }, isMaker, at }) => ({
      id,
      amount: amount.toNumber(),
      price: price.toNumber(),
      date: new Date(at).toISOString(),
      maker_user_id: isMaker ? customer.uuid : 'c0ffee00-0000-4000-a000-000000000001',
      maker_side: isMaker ? side : opposite(side),
      taker_side: isMaker ? opposite(side) : side,
    }));

const opposite = (side: number) => (side === BUY ? SELL : BUY);

/** Adds the trades of other customers in the last minutes. */
function withOthers(own: ReturnType<typeof ownTrades>, pair: Pair, world: World) {
  const now = world.clock.age();
  const phase = phaseOf(pair);
  const others = Array.from({ length: 40 }, (_, index) => {
    const number = Math.floor(now / 7_000) - index;
    const age = number * 7_000 + noise(phase, number) * 6_000;
    const side = noise(phase, number, 1) < 0.5 ? BUY : SELL;
    const dollars = new Decimal(20 + 3_000 * noise(phase, number, 2) ** 3);
    return {
      id: 1_000_000_000 + number,
      amount: Decimal.max(
        valueIn(pair.base, 'USD', dollars, now).toDecimalPlaces(pair.baseDecimals),
        new Decimal(10).pow(-pair.baseDecimals),
      ).toNumber(),
      price: lastPrice(pair, age, world).toNumber(),
      date: new Date(world.clock.now() - now + age).toISOString(),
      maker_user_id: 'c0ffee00-0000-4000-a000-000000000002',
      maker_side: opposite(side),
      taker_side: side,
    };
  });
  return [...own, ...others].sort((one, other) => other.date.localeCompare(one.date)).slice(0, 50);
}
