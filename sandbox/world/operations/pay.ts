import { Refusal } from '../../http/refusal.ts';
import { house } from '../books.ts';
import type { Customer } from '../customers.ts';
import { getLimitCurrency } from '../limits.ts';
import { moveMoney } from '../movement.ts';
import { getValueIn } from '../pricing.ts';
import { findPaymentQuote } from '../quotes.ts';
import { createWorldState } from '../state.ts';
import type { Transaction } from '../transactions.ts';
import type { World } from '../world.ts';

/**
 * The merchants' names by payment id. A route that reads a payment code has to add the merchant here,
 * otherwise `payMerchant` refuses the payment.
 */
export const getPayees = createWorldState(() => new Map<string, string>());

interface PaymentOrder {
  gateway: string;
  promise: string;
  paymentId: string;
}

/** Pays a merchant the requested amount. The customer pays in the currency for which the quote was made. */
export function payMerchant(
  { gateway, promise, paymentId }: PaymentOrder,
  customer: Customer,
  world: World,
): Transaction {
  const merchantName = getPayees(world).get(paymentId);
  if (merchantName === undefined)
    throw new Refusal(400, { destination_payment_id: ['There is no such payment.'] });
  const { quote, payment } = findPaymentQuote(promise, gateway, customer, world);
  const { from, to, debit, amount } = payment;
  const { stock, outside } = house;
  const isConverted = from !== to;
  const limitAmount = getValueIn(getLimitCurrency(customer, 'PAY'), to, amount, world.clock.age());
  const transaction = moveMoney(
    {
      historyEntry: {
        txn_type: 'PAY',
        txn_class: isConverted ? 'TRADE' : 'BALANCE',
        gateway,
        gateway_data: { destination_payment_id: paymentId },
        currency_pair: `${from}_${to}`,
        amount: amount.toFixed(),
        currency: to,
        crypto_amount: isConverted ? debit.toFixed() : '',
        destiny: merchantName,
        extra_data: { provider_txn_id: world.random.hex(12).toUpperCase(), detail: '' },
      },
      limit: { gateway, action: 'PAY', amount: limitAmount },
      debits: [{ from: customer.uuid, to: stock, currency: from, amount: debit }],
      credits: [{ from: stock, to: outside, currency: to, amount }],
      isIrrevocable: true,
    },
    customer,
    world,
  );
  quote.isUsed = true;
  return transaction;
}
