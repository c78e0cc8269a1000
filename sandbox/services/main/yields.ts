import { envelope } from '../../http/envelope.ts';
import { oneOf, text } from '../../http/fields.ts';
import { Refusal } from '../../http/refusal.ts';
import { route } from '../../http/router.ts';
import { currencies } from '../../world/currencies.ts';
import { pairRates } from '../../world/market.ts';

const DAY = 86_400_000;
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
const monthName = (month: number, short = false) =>
  `graphs.currency_profit.month_name${short ? '_short' : ''}.${MONTHS[month]}`;
const isoDay = (date: Date) => date.toISOString().slice(0, 10);

type GraphType = 'weekly' | 'monthly' | 'yearly';

interface Part {
  days: number;
  label: { title: string; value: string };
}

/**
 * Returns the bars of the chart: the last seven days, the weeks of a month or the months of a year.
 * `previous` and `next` are dates in the neighbouring periods.
 */
function partsOf(period: Date, type: GraphType): { parts: Part[]; previous: Date; next: Date } {
  const [year, month, day] = [period.getUTCFullYear(), period.getUTCMonth(), period.getUTCDate()];
  if (type === 'weekly') {
    const first = Date.UTC(year, month, day - 6);
    const parts = Array.from({ length: 7 }, (_, index) => {
      const date = new Date(first + index * DAY);
      return { days: 1, label: { title: monthName(date.getUTCMonth()), value: String(date.getUTCDate()) } };
    });
    return { parts, previous: new Date(first - DAY), next: new Date(first + 13 * DAY) };
  }
  if (type === 'monthly') {
    const parts = Array.from({ length: 4 }, (_, index) => ({
      days: 7,
      label: { title: monthName(month), value: String(index + 1) },
    }));
    return {
      parts,
      previous: new Date(Date.UTC(year, month - 1, 1)),
      next: new Date(Date.UTC(year, month + 1, 1)),
    };
  }
  const parts = MONTHS.map((name, index) => ({
    days: 30,
    label: { title: monthName(index), value: name.slice(0, 1).toUpperCase() },
  }));
  return { parts, previous: new Date(Date.UTC(year - 1, 0, 1)), next: new Date(Date.UTC(year + 1, 0, 1)) };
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
        const held = world.books.balance(customer.uuid, currency.ticker).toNumber();
        const reference = account.reference_currency;
        const price =
          currency.ticker === reference
            ? 1
            : Number(pairRates(currency.ticker, reference, world.clock.age()).sell);
        const { parts, previous, next } = partsOf(period, query.graph_type);
        const daily = (held * Number(currency.apy)) / 100 / 365;
        const chart = parts.map(({ days, label }, index) => {
          const amount = daily * days * (0.7 + ((index * 7) % 4) / 10);
          return {
            amount,
            amount_reference: amount * price,
            label,
            show_tooltip: index === parts.length - 1,
          };
        });
        const total = chart.reduce((sum, { amount }) => sum + amount, 0);
        return envelope({
          chart,
          last_day_profit: daily,
          previous_period: isoDay(previous),
          next_period: next.getTime() > world.clock.now() ? '' : isoDay(next),
          total_period_profit: total,
          total_period_profit_reference: total * price,
          max_period_profit: Math.max(...chart.map(({ amount }) => amount)),
          period_month: query.graph_type === 'yearly' ? '' : monthName(period.getUTCMonth()),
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
        const BLOCK = 600;
        const halvingDate = Date.UTC(2028, 3, 17) / 1000;
        const secondsLeft = Math.max(0, halvingDate - Math.floor(world.clock.now() / 1000));
        const remainingBlocks = Math.ceil(secondsLeft / BLOCK);
        return envelope({
          halving: secondsLeft === 0,
          halving_block: 1_050_000,
          halving_date: halvingDate,
          last_block: 1_050_000 - remainingBlocks,
          remaining_blocks: remainingBlocks,
          secs_to_halving: secondsLeft,
        });
      },
    }),
  ],
};
