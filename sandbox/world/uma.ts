import type { Decimal } from 'decimal.js';
import { Refusal } from '../http/refusal.ts';
import { house, roundUpToCurrency } from './books.ts';
import type { Customer } from './customers.ts';
import { limitCurrency } from './limits.ts';
import { midPrice } from './market.ts';
import { moveMoney } from './movement.ts';
import { describeAmount } from './operations/amounts.ts';
import { valueIn } from './pricing.ts';
import { createExpiredError } from './quotes.ts';
import { createWorldState } from './state.ts';
import type { World } from './world.ts';

/** Seconds for which a quote is valid. */
const lifetime = 45;

/** The fee of the receiving service for converting the money, in percent. */
const outsideFee = 0.5;

/** Services whose customers can be paid, with the currencies and amounts that they accept. */
const domains: Record<string, { currency: string; least: string; most: string }[]> = {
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

const payments = createWorldState(() => new Map<string, UmaPayment>());

/** Begins a payment to "$name@domain". */
export function startPayment(handle: string, customer: Customer, world: World): UmaPayment {
  const domain = /^\$[\w.-]+@([\w.-]+)$/.exec(handle)?.[1] ?? '';
  if (!Object.hasOwn(domains, domain)) throw new Refusal(404, 'There is no such UMA address.');
  const payment = { uuid: world.random.uuid(), customer, handle, domain };
  payments(world).set(payment.uuid, payment);
  return payment;
}

export function findPayment(uuid: string, customer: Customer, world: World): UmaPayment {
  const payment = payments(world).get(uuid);
  if (payment?.customer !== customer) throw new Refusal(404, 'There is no such payment.');
  return payment;
}

const receivable = ({ domain }: UmaPayment) => domains[domain] ?? [];

export function describePayment(payment: UmaPayment, world: World) {
  const { uuid, handle, quote } = payment;
  const inBitcoin = (currency: string) => midPrice(currency, 'BTC', world.clock.age());
  return {
    uuid,
    handle,
    currencies: receivable(payment).map(({ currency, least, most }) => ({
      code: currency,
      rate: inBitcoin(currency).toSignificantDigits(12).toNumber(),
      min_amount: Number(least),
      max_amount: Number(most),
    })),
    from_amount: quote?.debit.toFixed() ?? '',
    from_currency: quote?.from ?? '',
    to_amount: quote?.amount.toFixed() ?? '',
    to_currency: quote?.to ?? '',
    // The fee in bitcoin for 100 units of the received currency.
    external_fee: quote ? inBitcoin(quote.to).times(outsideFee).toSignificantDigits(12).toFixed() : '',
    expires_at: quote ? new Date(quote.expires).toISOString() : '',
  };
}

interface Wish {
  from: string;
  to: string;
  amount: Decimal;
}

export function quotePayment(payment: UmaPayment, { from, to, amount }: Wish, world: World): string {
  const target = receivable(payment).find(({ currency }) => currency === to);
  if (!target) throw new Refusal(400, { to_currency: ['The recipient does not take it.'] });
  if (amount.lt(target.least) || amount.gt(target.most))
    throw new Refusal(400, { to_amount: ['Outside of what the recipient takes.'] });
  const debit = roundUpToCurrency(valueIn(from, to, amount, world.clock.age()).times(1.01), from);
  const expires = world.clock.now() + lifetime * 1000;
  payment.quote = { promise: world.random.uuid(), from, to, amount, debit, expires };
  return payment.quote.promise;
}

/** Pays at the quoted price. A quote can be used only once. */
export function confirmPayment(payment: UmaPayment, promise: string, customer: Customer, world: World): void {
  const { quote, handle } = payment;
  if (quote?.promise !== promise) throw new Refusal(400, { promise: ['Invalid promise.'] });
  if (quote.expires <= world.clock.now()) throw createExpiredError(customer);
  const { from, to, debit } = quote;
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
      limit: {
        gateway: 'uma',
        action: 'SEND',
        amount: valueIn(limitCurrency(customer, 'SEND'), from, debit, world.clock.age()),
      },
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
