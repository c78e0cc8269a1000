import type { Decimal } from 'decimal.js';
import { localize } from '../http/localize.ts';
import { Refusal } from '../http/refusal.ts';
import type { Customer } from './customers.ts';
import type { Trade } from './pricing.ts';
import { createWorldState } from './state.ts';
import type { World } from './world.ts';

/** Seconds for which the exchange guarantees a quoted price. */
export const quoteLifetime = 30;

/** What a payment to a merchant costs in the currency with which the customer pays. */
export interface Payment {
  gateway: string;
  from: string;
  debit: Decimal;
  to: string;
  amount: Decimal;
}

/** In seconds. The application requests a new quote every 30 seconds. */
const paymentLifetime = 45;

export interface Quote {
  uuid: string;
  customer: Customer;
  pair: string;
  /** The quote uses the prices at this age of the world. */
  age: number;
  /** The calculated trade, if the quote is for one amount only. */
  trade?: Trade;
  payment?: Payment;
  expiresAt: number;
  isUsed: boolean;
}

const getQuotes = createWorldState(() => new Map<string, Quote>());

/** Creates a quote for a pair, or for one `trade` only. */
export function createQuote(customer: Customer, pair: string, world: World, trade?: Trade): Quote {
  const { clock, random } = world;
  const quote: Quote = {
    uuid: random.uuid(),
    customer,
    pair,
    age: clock.age(),
    trade,
    expiresAt: clock.now() + quoteLifetime * 1000,
    isUsed: false,
  };
  getQuotes(world).set(quote.uuid, quote);
  return quote;
}

export function createPaymentQuote(customer: Customer, payment: Payment, world: World): Quote {
  const quote = createQuote(customer, `${payment.from}_${payment.to}`, world);
  quote.payment = payment;
  quote.expiresAt = world.clock.now() + paymentLifetime * 1000;
  return quote;
}

function findOwnQuote(uuid: string, customer: Customer, world: World): Quote | undefined {
  const quote = getQuotes(world).get(uuid);
  return quote?.customer === customer ? quote : undefined;
}

export const createExpiredError = ({ language }: Customer) =>
  new Refusal(
    409,
    localize(language, {
      es: 'El precio venció. Hay que pedir uno nuevo.',
      pt: 'O preço expirou. Peça um novo.',
      en: 'The price has expired. Ask for a new one.',
    }),
  );

const createInvalidError = () => new Refusal(400, { promise: ['Invalid promise.'] });

function checkValidity(quote: Quote, world: World): void {
  if (quote.isUsed || quote.expiresAt <= world.clock.now()) throw createExpiredError(quote.customer);
}

/**
 * Returns the quote for a trade. Refuses one that has expired, was used or belongs to another trade. The
 * caller marks the quote as used.
 */
export function findQuote(
  uuid: string,
  pair: string,
  amount: Decimal,
  customer: Customer,
  world: World,
): Quote {
  const quote = findOwnQuote(uuid, customer, world);
  if (!quote || quote.payment || quote.pair !== pair) throw createInvalidError();
  if (quote.trade && !quote.trade.debit.eq(amount))
    throw new Refusal(400, { promise: [`The promise is for ${quote.trade.debit.toFixed()}.`] });
  checkValidity(quote, world);
  return quote;
}

/** Like `findQuote`, for a payment to a merchant. */
export function findPaymentQuote(uuid: string, gateway: string, customer: Customer, world: World) {
  const quote = findOwnQuote(uuid, customer, world);
  if (quote?.payment?.gateway !== gateway) throw createInvalidError();
  checkValidity(quote, world);
  return { quote, payment: quote.payment };
}
