import type { Decimal } from 'decimal.js';
import { Refusal } from '../http/refusal.ts';
import { house, roundUpToCurrency } from './books.ts';
import { milliseconds } from './clock.ts';
import type { Customer } from './customers.ts';
import { getLimitCurrency } from './limits.ts';
import { getMidPrice } from './market.ts';
import { moveMoney } from './movement.ts';
import { describeAmount } from './operations/amounts.ts';
import { getValueIn } from './pricing.ts';
import { createExpiredError } from './quotes.ts';
import { createWorldState } from './state.ts';
import type { World } from './world.ts';

const QUOTE_LIFETIME_MS = milliseconds({ seconds: 45 });

/** The fee of the receiving service for converting the money. */
const EXTERNAL_FEE_PERCENT = 0.5;

/** Services whose customers can be paid, with the currencies and amounts that they accept. */
const acceptedCurrencies: Record<string, { currency: string; least: string; most: string }[]> = {
  'wallet.example': [
    { currency: 'USDC', least: '1', most: '5000' },
    { currency: 'BTC', least: '0.00001', most: '0.1' },
  ],
  'banco.example': [{ currency: 'EUR', least: '2', most: '3000' }],
};

interface Quote {
  promise: string;
  from: string;
  debit: Decimal;
  to: string;
  amount: Decimal;
  expires: number;
}

interface UmaPayment {
  uuid: string;
  customer: Customer;
  handle: string;
  domain: string;
  quote?: Quote;
}

const getPayments = createWorldState(() => new Map<string, UmaPayment>());

/** Begins a payment to "$name@domain". */
export function startPayment(handle: string, customer: Customer, world: World): UmaPayment {
  const domain = /^\$[\w.-]+@([\w.-]+)$/.exec(handle)?.[1] ?? '';
  if (!Object.hasOwn(acceptedCurrencies, domain)) throw new Refusal(404, 'There is no such UMA address.');
  const payment = { uuid: world.random.uuid(), customer, handle, domain };
  getPayments(world).set(payment.uuid, payment);
  return payment;
}

export function findPayment(uuid: string, customer: Customer, world: World): UmaPayment {
  const payment = getPayments(world).get(uuid);
  if (payment?.customer !== customer) throw new Refusal(404, 'There is no such payment.');
  return payment;
}

const getAcceptedCurrencies = ({ domain }: UmaPayment) => acceptedCurrencies[domain] ?? [];

export function describePayment(payment: UmaPayment, world: World) {
  const { uuid, handle, quote } = payment;
  const getBitcoinPrice = (currency: string) => getMidPrice(currency, 'BTC', world.clock.age());
  // The fee in bitcoin for 100 units of the received currency.
  const externalFee = quote && getBitcoinPrice(quote.to).times(EXTERNAL_FEE_PERCENT);
  return {
    uuid,
    handle,
    currencies: getAcceptedCurrencies(payment).map(({ currency, least, most }) => ({
      code: currency,
      rate: getBitcoinPrice(currency).toSignificantDigits(12).toNumber(),
      min_amount: Number(least),
      max_amount: Number(most),
    })),
    from_amount: quote?.debit.toFixed() ?? '',
    from_currency: quote?.from ?? '',
    to_amount: quote?.amount.toFixed() ?? '',
    to_currency: quote?.to ?? '',
    external_fee: externalFee?.toSignificantDigits(12).toFixed() ?? '',
    expires_at: quote ? new Date(quote.expires).toISOString() : '',
  };
}

interface QuoteRequest {
  from: string;
  to: string;
  /** What the receiver gets, in the currency `to`. */
  amount: Decimal;
}

/** Quotes a price for a payment and returns the id of the quote. */
export function quotePayment(payment: UmaPayment, { from, to, amount }: QuoteRequest, world: World): string {
  const limits = getAcceptedCurrencies(payment).find(({ currency }) => currency === to);
  if (!limits) throw new Refusal(400, { to_currency: ['The recipient does not take it.'] });
  if (amount.lt(limits.least) || amount.gt(limits.most))
    throw new Refusal(400, { to_amount: ['Outside of what the recipient takes.'] });
  const value = getValueIn(from, to, amount, world.clock.age());
  // The customer pays one percent more than the middle price.
  const debit = roundUpToCurrency(value.times(1.01), from);
  const expires = world.clock.now() + QUOTE_LIFETIME_MS;
  payment.quote = { promise: world.random.uuid(), from, to, amount, debit, expires };
  return payment.quote.promise;
}

/** Pays at the quoted price. A quote can be used only once. */
export function confirmPayment(payment: UmaPayment, promise: string, customer: Customer, world: World): void {
  const { quote, handle } = payment;
  if (quote?.promise !== promise) throw new Refusal(400, { promise: ['Invalid promise.'] });
  if (quote.expires <= world.clock.now()) throw createExpiredError(customer);
  const { from, to, debit } = quote;
  const limitAmount = getValueIn(getLimitCurrency(customer, 'SEND'), from, debit, world.clock.age());
  moveMoney(
    {
      historyEntry: {
        ...describeAmount(debit, from, customer, world),
        txn_type: 'SEND',
        txn_class: 'BALANCE',
        gateway: 'uma',
        destiny: handle,
        extra_data: { to_amount: quote.amount.toFixed(), to_currency: to },
      },
      limit: { gateway: 'uma', action: 'SEND', amount: limitAmount },
      debits: [{ from: customer.uuid, to: house.transit, currency: from, amount: debit }],
      credits: [{ from: house.transit, to: house.outside, currency: from, amount: debit }],
      duration: { as: 'PRO', minutes: 1 },
      isIrrevocable: true,
    },
    customer,
    world,
  );
  payment.quote = undefined;
}
