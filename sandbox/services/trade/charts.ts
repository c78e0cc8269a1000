import { readFile } from 'node:fs/promises';
import { join } from 'node:path';
import { envelope } from '../../http/envelope.ts';
import { nonEmptyText, oneOf } from '../../http/fields.ts';
import { Reply } from '../../http/refusal.ts';
import { route } from '../../http/router.ts';
import { milliseconds } from '../../world/clock.ts';
import { findPair } from '../../world/trading/pairs.ts';
import { getCandles } from '../../world/trading/prices.ts';

/** Duration of a candle in milliseconds, by the chart page's name for it: a number of minutes, "1D" or "1W". */
const candleDurations: Record<string, number> = {
  '1': milliseconds({ minutes: 1 }),
  '5': milliseconds({ minutes: 5 }),
  '15': milliseconds({ minutes: 15 }),
  '30': milliseconds({ minutes: 30 }),
  '60': milliseconds({ hours: 1 }),
  '240': milliseconds({ hours: 4 }),
  '1D': milliseconds({ days: 1 }),
  '1W': milliseconds({ days: 7 }),
};

const CANDLE_COUNT = 240;
const chartLibraryPath = join(
  process.cwd(),
  'node_modules/lightweight-charts/dist/lightweight-charts.standalone.production.js',
);
const chartPagePath = join(process.cwd(), 'sandbox/services/trade/chart.html');

/** Routes for the trading market's chart page and its data. */
export const tradeCharts = {
  prefix: '/trade-charts',
  routes: [
    route({
      method: 'GET',
      path: '/v1/trading_view/config',
      needs: 'deviceId',
      answer: () => envelope({ supported_resolutions: Object.keys(candleDurations) }),
    }),
    route({
      method: 'GET',
      path: '/tradingview/mobile.html',
      needs: 'nothing',
      query: {
        code: nonEmptyText,
        interval: oneOf(...Object.keys(candleDurations)),
        theme: oneOf('light', 'dark'),
      },
      answer: async () => new Reply(200, await readFile(chartPagePath, 'utf8')),
    }),
    route({
      method: 'GET',
      path: '/tradingview/charts.js',
      needs: 'nothing',
      answer: async () =>
        new Reply(200, await readFile(chartLibraryPath), { 'Content-Type': 'text/javascript' }),
    }),
    route({
      method: 'GET',
      path: '/tradingview/candles',
      needs: 'nothing',
      query: { code: nonEmptyText, interval: oneOf(...Object.keys(candleDurations)) },
      answer({ query }, world) {
        const pair = findPair(query.code);
        const candleDuration = candleDurations[query.interval] ?? milliseconds({ hours: 1 });
        return { places: pair.quoteDecimals, candles: getCandles(pair, candleDuration, CANDLE_COUNT, world) };
      },
    }),
  ],
};
