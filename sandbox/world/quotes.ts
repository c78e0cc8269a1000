import type { Decimal } from 'decimal.js';
import { Refusal } from '../http/refusal.ts';
import { say } from '../http/say.ts';
import type { Customer } from './customers.ts';
import type { Trade } from './pricing.ts';
import { perWorld } from './state.ts';
import type { World } from './world.ts';

/** Seconds for which the exchange stands by a price. */
export const quoteLifetime = 30;

export interface Quote {
  uuid: string;
  customer: Customer;
  pair: string;
  /** The world's age whose prices hold. */
  age: number;
  /** What was priced, for quotes that are bound to an amount. */
  trade?: Trade;
  expires: number;
  used: boolean;
}

const quotes = perWorld(() => new Map<string, Quote>());

export function promise(customer: Customer, pair: string, world: World, trade?: Trade): Quote {
  const { clock, random } = world;
  const expires = clock.now() + quoteLifetime * 1000;
  const quote = { uuid: random.uuid(), customer, pair, age: clock.age(), trade, expires, used: false };
  quotes(world).set(quote.uuid, quote);
  return quote;
}

/** The quote that a trade refers to, if it still holds for this trade. The trade marks it as used. */
export function findQuote(
  uuid: string,
  pair: string,
  amount: Decimal,
  customer: Customer,
  world: World,
): Quote {
  const quote = quotes(world).get(uuid);
  if (!quote || quote.customer !== customer || quote.pair !== pair)
    throw new Refusal(400, { promise: ['Invalid promise.'] });
  if (quote.trade && !quote.trade.debit.eq(amount))
    throw new Refusal(400, { promise: [`The promise is for ${quote.trade.debit.toFixed()}.`] });
  if (quote.used || quote.expires <= world.clock.now())
    throw new Refusal(
      409,
      say(customer.language, {
        es: 'El precio venció. Pedí uno nuevo.',
        pt: 'O preço expirou. Peça um novo.',
        en: 'The price has expired. Ask for a new one.',
      }),
    );
  return quote;
}
