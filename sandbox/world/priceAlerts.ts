import { localize } from '../http/localize.ts';
import { milliseconds } from './clock.ts';
import type { Customer } from './customers.ts';
import { midPrice, pairRates } from './market.ts';
import type { Message } from './outbox.ts';
import { createCustomerState } from './state.ts';
import type { World } from './world.ts';

export interface PriceAlert {
  id: number;
  currency: string;
  /** Whether the price, or its change within a day, has to be above or below `amount`. */
  when: 'above_price' | 'below_price' | 'above_variation' | 'below_variation';
  /** A price in the reference currency, or a change in percent. */
  amount: string;
  reference: string;
  recurrence: 'once' | 'always';
  channels: Message['channel'][];
}

export const alertsOf = createCustomerState((): PriceAlert[] => []);

/** Time between two checks of an alert, in milliseconds. Prices change at the same interval. */
const CHECK_INTERVAL_MS = milliseconds({ seconds: 10 });

function isReached({ currency, reference, when, amount }: PriceAlert, world: World): boolean {
  const age = world.clock.age();
  const yesterday = midPrice(currency, reference, age - milliseconds({ days: 1 }));
  const change = midPrice(currency, reference, age).div(yesterday).minus(1).times(100);
  const price = pairRates(currency, reference, age).buy;
  return {
    above_price: price.gte(amount),
    below_price: price.lte(amount),
    above_variation: change.gte(amount),
    below_variation: change.neg().gte(amount),
  }[when];
}

function notifyCustomer(
  { currency, reference, channels }: PriceAlert,
  { email, language }: Customer,
  world: World,
) {
  const price = pairRates(currency, reference, world.clock.age()).buy.toNumber();
  const priceText = `${price.toLocaleString(language, { maximumFractionDigits: 2 })} ${reference}`;
  const message = {
    to: email,
    title: localize(language, {
      es: `${currency} llegó al precio de tu alerta`,
      pt: `${currency} chegou ao preço do seu alerta`,
      en: `${currency} has reached your alert`,
    }),
    body: localize(language, {
      es: `Ahora vale ${priceText}.`,
      pt: `Agora vale ${priceText}.`,
      en: `It is at ${priceText} now.`,
    }),
  };
  const link = `zelto://cryptodetail/${currency}`;
  for (const channel of channels) world.outbox.deliver({ ...message, channel, data: { link } });
}

/** Notifies the customer each time the alert's condition becomes true, until the alert is deleted. */
export function watch(alert: PriceAlert, customer: Customer, world: World): void {
  const alerts = alertsOf(customer, world);
  let wasReached = false;
  const check = () => {
    if (!alerts.includes(alert)) return;
    const isNewlyReached = !wasReached && isReached(alert, world);
    wasReached = isReached(alert, world);
    if (isNewlyReached) notifyCustomer(alert, customer, world);
    if (isNewlyReached && alert.recurrence === 'once') alerts.splice(alerts.indexOf(alert), 1);
    else world.scheduler.after(CHECK_INTERVAL_MS, check);
  };
  world.scheduler.after(CHECK_INTERVAL_MS, check);
}
