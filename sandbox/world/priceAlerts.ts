import { localize } from '../http/localize.ts';
import { milliseconds } from './clock.ts';
import { countries } from './countries.ts';
import type { Customer } from './customers.ts';
import { getMidPrice, getPairRates } from './market.ts';
import type { Message } from './outbox.ts';
import { createCustomerState } from './state.ts';
import type { World } from './world.ts';

export interface PriceAlert {
  id: number;
  currency: string;
  /** Whether the price has to be above or below `amount`, or to have risen or fallen by it within a day. */
  when: 'above_price' | 'below_price' | 'above_variation' | 'below_variation';
  /** A price in the reference currency, or a change in percent. */
  amount: string;
  reference: string;
  recurrence: 'once' | 'always';
  channels: Message['channel'][];
}

export const getPriceAlerts = createCustomerState((): PriceAlert[] => []);

/** Time between two checks of an alert. Prices change at the same interval. */
const CHECK_INTERVAL_MS = milliseconds({ seconds: 10 });
/** `advance` can skip days. An alert is then checked for each hour in between. */
const MAX_STEP_MS = milliseconds({ hours: 1 });

function isReached({ currency, reference, when, amount }: PriceAlert, age: number): boolean {
  const price = getPairRates(currency, reference, age).buy;
  const yesterdaysPrice = getMidPrice(currency, reference, age - milliseconds({ days: 1 }));
  const changePercent = getMidPrice(currency, reference, age).div(yesterdaysPrice).minus(1).times(100);
  return {
    above_price: price.gte(amount),
    below_price: price.lte(amount),
    above_variation: changePercent.gte(amount),
    below_variation: changePercent.neg().gte(amount),
  }[when];
}

function notifyCustomer(
  { currency, reference, channels }: PriceAlert,
  { email, language, account }: Customer,
  age: number,
  world: World,
) {
  const price = getPairRates(currency, reference, age).buy.toNumber();
  // The application too writes numbers as in the customer's country, whatever the language.
  const numberLocale = countries[account.country].language;
  const priceText = `${price.toLocaleString(numberLocale, { maximumFractionDigits: 2 })} ${reference}`;
  const message = {
    to: email,
    title: localize(language, {
      es: `${currency} activó tu alerta`,
      pt: `${currency} ativou seu alerta`,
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
export function watchPriceAlert(alert: PriceAlert, customer: Customer, world: World): void {
  const alerts = getPriceAlerts(customer, world);
  let wasReached = false;
  let age = world.clock.age();
  const check = () => {
    const now = world.clock.age();
    while (age < now && alerts.includes(alert)) {
      age = Math.min(age + MAX_STEP_MS, now);
      const isReachedNow = isReached(alert, age);
      const isNewlyReached = isReachedNow && !wasReached;
      wasReached = isReachedNow;
      if (isNewlyReached) notifyCustomer(alert, customer, age, world);
      if (isNewlyReached && alert.recurrence === 'once') alerts.splice(alerts.indexOf(alert), 1);
    }
    if (alerts.includes(alert)) world.scheduler.after(CHECK_INTERVAL_MS, check);
  };
  world.scheduler.after(CHECK_INTERVAL_MS, check);
}
