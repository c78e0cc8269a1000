import { amount, integer, isRecord, nonEmptyText, optional, text } from '../../http/fields.ts';
import { writePdf } from '../../http/pdf.ts';
import { Refusal, Reply } from '../../http/refusal.ts';
import { route } from '../../http/router.ts';
import { needsCode } from '../../world/secondFactor.ts';
import {
  cancelTransaction,
  findTransaction,
  type Transaction,
  transactionsOf,
} from '../../world/transactions.ts';
import { mustBeValidated } from '../../world/validations.ts';
import { transactionKinds } from './transactionKinds.ts';

export const transactions = {
  prefix: '/main',
  routes: [
    route({
      method: 'POST',
      path: '/api/v3/transactions/',
      needs: 'token',
      reads: 'any',
      answer({ customer, given, origin, language }, world) {
        const create = transactionKinds[isRecord(given) ? String(given.txn_type) : ''];
        if (!create) throw new Refusal(400, { txn_type: ['Invalid transaction type.'] });
        mustBeValidated(customer, language);
        return new Reply(201, withPaymentPage(create(given, customer, world), origin));
      },
    }),
    route({
      method: 'GET',
      path: '/api/v3/transactions/',
      needs: 'session',
      query: {
        limit: optional(integer),
        offset: optional(integer),
        currency: optional(text),
        fiat: optional(text),
        txn_type: optional(text),
      },
      answer({ customer, query, origin }, world) {
        const { limit = 10, offset = 0, txn_type, ...tickers } = query;
        const found = transactionsOf(customer, world).filter(
          (transaction) =>
            (!txn_type || transaction.txn_type === txn_type) &&
            Object.values(tickers).every(
              (ticker) => !ticker || transaction.currency_pair.split('_').includes(ticker),
            ),
        );
        const end = offset + limit;
        const next = new URLSearchParams({ limit: String(limit), offset: String(end) });
        for (const [name, value] of Object.entries({ txn_type, ...tickers }))
          if (value) next.set(name, value);
        return {
          data: found.slice(offset, end),
          _pagination: { next: end < found.length ? `${origin}/main/api/v3/transactions/?${next}` : null },
        };
      },
    }),
    route({
      method: 'POST',
      path: '/api/v3/transactions/need-otp/',
      needs: 'token',
      body: { currency: nonEmptyText, amount, gateway: nonEmptyText, txn_type: nonEmptyText },
      answer: ({ customer }) => ({ needotp: needsCode(customer) }),
    }),
    route({
      method: 'GET',
      path: '/api/v3/transactions/:id/',
      needs: 'session',
      answer: ({ customer, params }, world) => findTransaction(customer, params.id, world),
    }),
    route({
      method: 'GET',
      path: '/api/v3/transactions/:id/invoice/',
      needs: 'nothing',
      answer({ headers, params, origin }, world) {
        if (!headers['x-session-id'] || !headers['cache-control']) throw new Refusal(403, 'No session.');
        const payment = world.customers.all
          .flatMap((customer) => transactionsOf(customer, world))
          .find(({ id, invoice_pdf }) => id === params.id && invoice_pdf?.startsWith(origin));
        if (!payment) throw new Refusal(404, 'Not found.');
        const lines = [
          'Zelto',
          payment.destiny,
          `${payment.currency} ${payment.amount}`,
          payment.date_created,
          `No. ${payment.id}`,
        ];
        return new Reply(200, writePdf(lines), { 'Content-Type': 'application/pdf' });
      },
    }),
    route({
      method: 'POST',
      path: '/api/v3/transactions/:id/cancel/',
      needs: 'session',
      answer: ({ customer, params }, world) => cancelTransaction(customer, params.id, world),
    }),
  ],
};

/**
 * Adds an invoice or a reference code. While the payment is pending, also adds the gateway's payment page
 * and, for cash payments, a barcode for the cashier.
 */
function withPaymentPage(transaction: Transaction, origin: string): Transaction {
  const { gateway, id, status, txn_type } = transaction;
  const reference = id.padStart(20, '0');
  if (txn_type === 'PAY') transaction.invoice_pdf = `${origin}/main/api/v3/transactions/${id}/invoice/`;
  if (gateway === 'rapipagoonline') transaction.reference_code = reference;
  if (status !== 'PEN') return transaction;
  if (gateway.endsWith('-cash'))
    Object.assign(transaction, { barcode: { content: reference }, reference_code: reference });
  return Object.assign(transaction, { redirect: `${origin}/pages/checkout` });
}
