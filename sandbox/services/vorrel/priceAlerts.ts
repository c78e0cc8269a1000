import { listOf, oneOf, text } from '../../http/fields.ts';
import { Refusal } from '../../http/refusal.ts';
import { route } from '../../http/router.ts';
import { currencies } from '../../world/currencies.ts';
import { getPairRates } from '../../world/market.ts';
import { getPriceAlerts, type PriceAlert, watchPriceAlert } from '../../world/priceAlerts.ts';
import { createWorldState } from '../../world/state.ts';

/** The highest number of alerts for one currency. */
const MAX_ALERTS = 10;

const getIdCounter = createWorldState(() => ({ next: 1 }));

const describeAlert = ({ id, currency, when, amount, reference, recurrence }: PriceAlert) => ({
  id,
  currency,
  condition: `price_alerts:condition:${when}`,
  amount,
  reference_currency: reference,
  recurrence: describeRecurrence(recurrence).value,
});

const describeRecurrence = (name: 'once' | 'always') => ({ name, value: `price_alerts:recurrence:${name}` });
const conditions = [
  {
    name: 'price',
    value: 'price_alerts:condition:price',
    min_value: '0.01',
    max_value: '500000000',
    recurrences: [describeRecurrence('once')],
  },
  ...(['above_variation', 'below_variation'] as const).map((name) => ({
    name,
    value: `price_alerts:condition:${name}`,
    min_value: '1',
    max_value: '100',
    recurrences: [describeRecurrence('once'), describeRecurrence('always')],
  })),
];

/** Routes for alerts that notify customers when a price reaches the value that they have chosen. */
export const priceAlerts = {
  prefix: '/vorrel',
  routes: [
    route({
      method: 'GET',
      path: '/api/v1/price-alerts/',
      needs: 'session',
      answer: ({ customer }, world) => ({
        data: Object.groupBy(getPriceAlerts(customer, world).map(describeAlert), ({ currency }) => currency),
      }),
    }),
    route({
      method: 'GET',
      path: '/api/v1/price-alerts/screen/',
      needs: 'session',
      answer: ({ customer: { account } }) => ({
        data: {
          conditions,
          notification_channels: ['push', 'mail'].map((name) => ({
            name,
            value: `price_alerts:channel:${name}`,
          })),
          reference_currencies: [...new Set([account.currency, 'USD'])].map((currency) => ({ currency })),
        },
      }),
    }),
    route({
      method: 'POST',
      path: '/api/v1/price-alerts/',
      needs: 'session',
      body: {
        alert_currency: text,
        reference_currency: text,
        recurrence: oneOf('once', 'always'),
        condition: oneOf('price', 'above_variation', 'below_variation'),
        amount: text,
        channels: listOf(oneOf('push', 'mail')),
      },
      answer({ body, customer }, world) {
        const { alert_currency, reference_currency, amount } = body;
        const condition = conditions.find(({ name }) => name === body.condition);
        if (!currencies.has(alert_currency) || !condition) throw new Refusal(404, 'Not found.');
        const isInBounds =
          Number(amount) >= Number(condition.min_value) && Number(amount) <= Number(condition.max_value);
        if (!isInBounds) throw new Refusal(400, { amount: ['Out of bounds.'] });
        const alerts = getPriceAlerts(customer, world);
        const alertsForCurrency = alerts.filter(({ currency }) => currency === alert_currency);
        if (alertsForCurrency.length >= MAX_ALERTS) throw new Refusal(400, 'Too many alerts.');
        const { buy } = getPairRates(alert_currency, reference_currency, world.clock.age());
        // An amount above the current price is reached by a rise, one below it by a fall.
        const priceCondition = buy.lt(amount) ? 'above_price' : 'below_price';
        const idCounter = getIdCounter(world);
        const alert: PriceAlert = {
          id: idCounter.next,
          currency: alert_currency,
          when: body.condition === 'price' ? priceCondition : body.condition,
          amount,
          reference: reference_currency,
          recurrence: body.recurrence,
          channels: body.channels,
        };
        idCounter.next += 1;
        alerts.push(alert);
        watchPriceAlert(alert, customer, world);
        return { status: 'success' };
      },
    }),
    route({
      method: 'DELETE',
      path: '/api/v1/price-alerts/:id/',
      needs: 'session',
      answer({ params, customer }, world) {
        const alerts = getPriceAlerts(customer, world);
        const index = alerts.findIndex(({ id }) => String(id) === params.id);
        if (index < 0) throw new Refusal(404, 'Not found.');
        alerts.splice(index, 1);
        return { status: 'success' };
      },
    }),
  ],
};
