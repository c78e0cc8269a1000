import { envelope } from '../../http/envelope.ts';
import { oneOf, text } from '../../http/fields.ts';
import { Refusal } from '../../http/refusal.ts';
import { route } from '../../http/router.ts';
import { milliseconds } from '../../world/clock.ts';
import { currencies } from '../../world/currencies.ts';
import { getPairRates } from '../../world/market.ts';

const DAY_MS = milliseconds({ days: 1 });
const MONTHS = [
  'january',
  'february',
  'march',
  'april',
  'may',
  'june',
  'july',
  'august',
  'september',
  'october',
  'november',
  'december',
];

/** Returns the key of the application's text for a month, counted from 0. */
const getMonthKey = (month: number) => `graphs.currency_profit.month_name.${MONTHS[month]}`;

const formatDay = (date: Date) => date.toISOString().slice(0, 10);

type GraphType = 'weekly' | 'monthly' | 'yearly';

interface Bar {
  /** The first day whose profit the bar shows, and the day after the last one, as times. */
  start: number;
  end: number;
  label: { title: string; value: string };
}

/**
 * Returns the bars of the chart: the last seven days, the weeks of a month or the months of a year.
 * `previous` and `next` are dates in the neighbouring periods.
 */
function getBars(period: Date, type: GraphType): { bars: Bar[]; previous: Date; next: Date } {
  const year = period.getUTCFullYear();
  const month = period.getUTCMonth();
  if (type === 'weekly') {
    const firstDay = Date.UTC(year, month, period.getUTCDate() - 6);
    const bars = Array.from({ length: 7 }, (_, index) => {
      const start = firstDay + index * DAY_MS;
      const date = new Date(start);
      const label = { title: getMonthKey(date.getUTCMonth()), value: String(date.getUTCDate()) };
      return { start, end: start + DAY_MS, label };
    });
    return { bars, previous: new Date(firstDay - DAY_MS), next: new Date(firstDay + 13 * DAY_MS) };
  }
  if (type === 'monthly') {
    const nextMonth = Date.UTC(year, month + 1, 1);
    const bars = [1, 8, 15, 22, 29].map((day, index) => ({
      start: Date.UTC(year, month, day),
      end: Math.min(Date.UTC(year, month, day + 7), nextMonth),
      label: { title: getMonthKey(month), value: String(index + 1) },
    }));
    return { bars, previous: new Date(Date.UTC(year, month - 1, 1)), next: new Date(nextMonth) };
  }
  const bars = MONTHS.map((name, index) => ({
    start: Date.UTC(year, index, 1),
    end: Date.UTC(year, index + 1, 1),
    label: { title: getMonthKey(index), value: name.slice(0, 1).toUpperCase() },
  }));
  return { bars, previous: new Date(Date.UTC(year - 1, 0, 1)), next: new Date(Date.UTC(year + 1, 0, 1)) };
}

/** Returns how many days' average profit the days from `start` until before `end` have brought. */
function countProfitDays(start: number, end: number): number {
  let days = 0;
  for (let day = Math.floor(start / DAY_MS); day * DAY_MS < end; day += 1) days += 0.85 + (day % 4) / 10;
  return days;
}

/** Routes for what a currency has yielded, and for the countdown to the next Bitcoin halving. */
export const yields = {
  prefix: '/main',
  routes: [
    route({
      method: 'GET',
      path: '/api/v4/graphs/currency-profits/:currency/',
      needs: 'session',
      query: { period: text, graph_type: oneOf('weekly', 'monthly', 'yearly') },
      answer({ params, query, customer }, world) {
        const currency = currencies.get(params.currency);
        const period = new Date(query.period);
        if (!currency?.apy || Number.isNaN(period.getTime())) throw new Refusal(404, 'Not found.');
        const { account } = customer;
        const balance = world.books.balance(customer.uuid, currency.ticker).toNumber();
        const reference = account.reference_currency;
        const price =
          currency.ticker === reference
            ? 1
            : Number(getPairRates(currency.ticker, reference, world.clock.age()).sell);
        const { bars, previous, next } = getBars(period, query.graph_type);
        const dailyProfit = (balance * Number(currency.apy)) / 100 / 365;
        // Days to come have no profit yet. The customer's day may have begun before that of the exchange.
        const now = Math.max(world.clock.now(), period.getTime() + 1);
        const pastBars = bars.filter(({ start, end }) => start < Math.min(now, end));
        const chart = pastBars.map(({ start, end, label }, index) => {
          const amount = dailyProfit * countProfitDays(start, Math.min(now, end));
          return {
            amount,
            amount_reference: amount * price,
            label,
            show_tooltip: index === pastBars.length - 1,
          };
        });
        const total = chart.reduce((sum, { amount }) => sum + amount, 0);
        return envelope({
          chart,
          last_day_profit: dailyProfit,
          previous_period: formatDay(previous),
          next_period: next.getTime() > world.clock.now() ? '' : formatDay(next),
          total_period_profit: total,
          total_period_profit_reference: total * price,
          max_period_profit: Math.max(...chart.map(({ amount }) => amount)),
          period_month: query.graph_type === 'yearly' ? '' : getMonthKey(period.getUTCMonth()),
          period_year: String(period.getUTCFullYear()),
          currency: currency.ticker,
          graph_type: query.graph_type,
          currency_reference: reference,
        });
      },
    }),
    route({
      method: 'GET',
      path: '/api/v4/network/countdown/',
      needs: 'session',
      answer(_request, world) {
        const secondsPerBlock = 600;
        const halvingBlock = 1_050_000;
        const halvingDate = Date.UTC(2028, 3, 17) / 1000;
        const secondsLeft = Math.max(0, halvingDate - Math.floor(world.clock.now() / 1000));
        const remainingBlocks = Math.ceil(secondsLeft / secondsPerBlock);
        return envelope({
          halving: secondsLeft === 0,
          halving_block: halvingBlock,
          halving_date: halvingDate,
          last_block: halvingBlock - remainingBlocks,
          remaining_blocks: remainingBlocks,
          secs_to_halving: secondsLeft,
        });
      },
    }),
  ],
};
