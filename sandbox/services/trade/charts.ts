import { readFile } from 'node:fs/promises';
import { join } from 'node:path';
import { envelope } from '../../http/envelope.ts';
import { nonEmptyText, oneOf } from '../../http/fields.ts';
import { Reply } from '../../http/refusal.ts';
import { route } from '../../http/router.ts';
import { milliseconds } from '../../world/clock.ts';
import { findPair } from '../../world/trading/pairs.ts';
import { candlesOf } from '../../world/trading/prices.ts';

/** Length of a candle in milliseconds, by the chart page's name for it: a number of minutes, "1D" or "1W". */
const resolutions: Record<string, number> = {
  '1': milliseconds({ minutes: 1 }),
  '5': milliseconds({ minutes: 5 }),
  '15': milliseconds({ minutes: 15 }),
  '30': milliseconds({ minutes: 30 }),
  '60': milliseconds({ hours: 1 }),
  '240': milliseconds({ hours: 4 }),
  '1D': milliseconds({ days: 1 }),
  '1W': milliseconds({ days: 7 }),
};

const CANDLES = 240;
const library = join(
  process.cwd(),
  'node_modules/lightweight-charts/dist/lightweight-charts.standalone.production.js',
);
const drawing = join(process.cwd(), 'sandbox/services/trade/chart.html');

/** Routes for the trading market's chart page and its data. */
export const tradeCharts = {
  prefix: '/trade-charts',
  routes: [
    route({
      method: 'GET',
      path: '/v1/trading_view/config',
      needs: 'deviceId',
      answer: () => envelope({ supported_resolutions: Object.keys(resolutions) }),
    }),
    route({
      method: 'GET',
      path: '/tradingview/mobile.html',
      needs: 'nothing',
      query: {
        code: nonEmptyText,
        interval: oneOf(...Object.keys(resolutions)),
        theme: oneOf('light', 'dark'),
      },
      answer: async () => new Reply(200, await readFile(drawing, 'utf8')),
    }),
    route({
      method: 'GET',
      path: '/tradingview/charts.js',
      needs: 'nothing',
      answer: async () => new Reply(200, await readFile(library), { 'Content-Type': 'text/javascript' }),
    }),
    route({
      method: 'GET',
      path: '/tradingview/candles',
      needs: 'nothing',
      query: { code: nonEmptyText, interval: oneOf(...Object.keys(resolutions)) },
      answer({ query }, world) {
        const pair = findPair(query.code);
        const step = resolutions[query.interval] ?? milliseconds({ hours: 1 });
        return { places: pair.quoteDecimals, candles: candlesOf(pair, step, CANDLES, world) };
      },
    }),
  ],
};
