import type { IncomingHttpHeaders } from 'node:http';
import { Decimal } from 'decimal.js';
import { envelope } from '../../http/envelope.ts';
import { text } from '../../http/fields.ts';
import { route } from '../../http/router.ts';
import { milliseconds } from '../../world/clock.ts';
import { cryptoTickers, currencies } from '../../world/currencies.ts';
import { middlePrice } from '../../world/market.ts';
import { perCustomer } from '../../world/state.ts';
import type { World } from '../../world/world.ts';

const QUOTE = 'USDT';
/** The dearer a coin of the market is, the more of it changes hands. */
const DAILY_VOLUME = 1_000;

const tradedPairs = cryptoTickers.filter((base) => base !== QUOTE).map((base) => ({ base, quote: QUOTE }));

/** Codes of the pairs that a customer marked. */
export const favoritePairs = perCustomer(() => new Set(['BTC/USDT']));

/** The trading back end asks for a session, but knows no languages. */
const trader = ({ headers }: { headers: IncomingHttpHeaders }, world: World) =>
  world.sessions.authenticate(String(headers.authorization ?? '')).customer;

export const tradeMarket = {
  prefix: '/trade',
  routes: [
    route({
      method: 'GET',
      path: '/v2/market/summary/',
      needs: 'deviceId',
      answer: (request, world) =>
        trader(request, world) && envelope(tradedPairs.map((pair) => summarize(pair, world))),
    }),
    route({
      method: 'GET',
      path: '/v2/settings/currencies/',
      needs: 'deviceId',
      query: { country: text },
      answer: (request, world) =>
        trader(request, world) &&
        envelope(
          cryptoTickers.map((code, index) => ({
            code,
            name: currencies.get(code)?.name ?? code,
            order: index,
            is_crypto: true,
            decimal_places: currencies.get(code)?.decimals ?? 8,
            status: { active: true },
          })),
        ),
    }),
    route({
      method: 'GET',
      path: '/v2/crypto/metadata/',
      needs: 'deviceId',
      answer: (request, world) =>
        trader(request, world) &&
        envelope(
          cryptoTickers.map((code) => ({
            code,
            categories: currencies.get(code)?.categories ?? [],
            assets: { icons: { mobile: `${request.origin}/images/coins/${code.toLowerCase()}.png` } },
          })),
        ),
    }),
    route({
      method: 'GET',
      path: '/v2/pairs/favorites',
      needs: 'deviceId',
      answer: (request, world) => envelope([...favoritePairs(trader(request, world), world)]),
    }),
    route({
      method: 'POST',
      path: '/v2/pairs/favorites',
      needs: 'deviceId',
      body: { pair_code: text },
      answer: (request, world) =>
        envelope([...favoritePairs(trader(request, world), world).add(request.body.pair_code)]),
    }),
    route({
      method: 'PUT',
      path: '/v2/pairs/favorites',
      needs: 'deviceId',
      body: { pair_code: text },
      answer(request, world) {
        const marked = favoritePairs(trader(request, world), world);
        marked.delete(request.body.pair_code);
        return envelope([...marked]);
      },
    }),
  ],
};

interface Pair {
  base: string;
  quote: string;
}

/** The market moves between the prices of the exchange, a little every second. */
export function lastPrice({ base, quote }: Pair, world: World): Decimal {
  const age = world.clock.age();
  const flutter = Math.sin(age / 700 + base.length) / 2_000;
  return middlePrice(base, quote, age)
    .times(1 + flutter)
    .toSignificantDigits(8);
}

function summarize(pair: Pair, world: World) {
  const { base, quote } = pair;
  const last = lastPrice(pair, world);
  const yesterday = middlePrice(base, quote, world.clock.age() - milliseconds({ days: 1 }));
  const volume = last.sqrt().times(DAILY_VOLUME);
  return {
    base,
    quote,
    pair: {
      code: `${base}/${quote}`,
      name: `${base}/${quote}`,
      base,
      quote,
      decimal_places_base: 8,
      decimal_places_quote: last.lt(1) ? 6 : 2,
      status: { active: true },
    },
    last_transaction_unit_price: last.toNumber(),
    unit_price_24h: yesterday.toNumber(),
    max_price: Decimal.max(last, yesterday).toNumber(),
    min_price: Decimal.min(last, yesterday).toNumber(),
    volume_24h: volume.div(last).toNumber(),
    usd_volume: volume.toFixed(2),
    conversions: [],
  };
}
