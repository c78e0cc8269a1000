import { integer, oneOf, optional } from '../../http/fields.ts';
import { Refusal } from '../../http/refusal.ts';
import { route } from '../../http/router.ts';
import { milliseconds } from '../../world/clock.ts';
import { countries } from '../../world/countries.ts';
import { currencies, getOfferedTickers } from '../../world/currencies.ts';
import { getPairRates, listRates } from '../../world/market.ts';
import type { World } from '../../world/world.ts';

export const market = {
  prefix: '/main',
  routes: [
    route({
      method: 'GET',
      path: '/api/v3/rates/',
      needs: 'token',
      answer: (_request, world) => listRates(world.clock.age()),
    }),
    route({
      method: 'GET',
      path: '/api/v3/public/rates/',
      needs: 'device',
      query: { country: oneOf('AR', 'BR') },
      answer({ query }, world) {
        const { fiat } = countries[query.country];
        return listRates(world.clock.age()).filter(({ ticker }) => ticker.endsWith(`_${fiat}`));
      },
    }),
    route({
      method: 'GET',
      path: '/api/v3/currencies/categories/',
      needs: 'session',
      answer: ({ customer }) => [
        ...new Set(
          getOfferedTickers(customer.account).flatMap((ticker) => currencies.get(ticker)?.categories ?? []),
        ),
      ],
    }),
    route({
      method: 'GET',
      path: '/api/v3/currencies/history-days/15/',
      needs: 'session',
      answer({ customer: { account } }, world) {
        const { currency } = account;
        const coins = getOfferedTickers(account).filter((ticker) => ticker !== currency);
        return Object.fromEntries(
          coins.map((coin) => [`${coin}_${currency}`, getPriceHistory(coin, currency, 15, world)]),
        );
      },
    }),
    route({
      method: 'GET',
      path: '/api/v3/currencies/:currency/history/',
      needs: 'session',
      answer: ({ customer, params }, world) =>
        getPriceHistory(params.currency, customer.account.currency, 30, world),
    }),
    route({
      method: 'GET',
      path: '/api/v3/currency-pairs/:pair/history/',
      needs: 'session',
      query: { days: optional(integer) },
      answer({ params, query }, world) {
        const [base = '', quote = ''] = params.pair.split('_');
        return getPriceHistory(base, quote, query.days ?? 30, world);
      },
    }),
  ],
};

/** Returns one price for each of the last `days` days, oldest first. */
function getPriceHistory(base: string, quote: string, days: number, world: World) {
  if (!currencies.has(base) || !currencies.has(quote)) throw new Refusal(404, 'Not found.');
  return Array.from({ length: days }, (_, index) => {
    const moment = world.clock.now() - milliseconds({ days: days - 1 - index });
    const { buy, sell } = getPairRates(base, quote, world.clock.age(moment));
    return {
      buy_rate: buy.toFixed(),
      sell_rate: sell.toFixed(),
      // "31/12/2026"
      date: new Date(moment).toISOString().slice(0, 10).split('-').reverse().join('/'),
    };
  });
}
