import { amount, integer, isRecord, nonEmptyText, optional, text } from '../../http/fields.ts';
import { writePdf } from '../../http/pdf.ts';
import { Refusal, Reply } from '../../http/refusal.ts';
import { route } from '../../http/router.ts';
import { needsCode } from '../../world/secondFactor.ts';
import {
  cancelTransaction,
  findTransaction,
  getTransactions,
  type Transaction,
} from '../../world/transactions.ts';
import { checkIsValidated } from '../../world/validations.ts';
import { transactionKinds } from './transactionKinds.ts';

export const transactions = {
  prefix: '/main',
  routes: [
    route({
      method: 'POST',
      path: '/api/v3/transactions/',
      needs: 'token',
      reads: 'any',
      answer({ customer, rawBody, origin, language }, world) {
        const createTransaction = transactionKinds[isRecord(rawBody) ? String(rawBody.txn_type) : ''];
        if (!createTransaction) throw new Refusal(400, { txn_type: ['Invalid transaction type.'] });
        checkIsValidated(customer, language);
        const transaction = createTransaction(rawBody, customer, world);
        return new Reply(201, addPaymentDetails(transaction, origin));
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
        const matches = getTransactions(customer, world).filter((transaction) => {
          const pair = transaction.currency_pair.split('_');
          const hasTickers = Object.values(tickers).every((ticker) => !ticker || pair.includes(ticker));
          return hasTickers && (!txn_type || transaction.txn_type === txn_type);
        });
        const end = offset + limit;
        const nextQuery = new URLSearchParams({ limit: String(limit), offset: String(end) });
        for (const [name, value] of Object.entries({ txn_type, ...tickers }))
          if (value) nextQuery.set(name, value);
        const nextUrl = `${origin}/main/api/v3/transactions/?${nextQuery}`;
        return {
          data: matches.slice(offset, end),
          _pagination: { next: end < matches.length ? nextUrl : null },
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
          .flatMap((customer) => getTransactions(customer, world))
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
function addPaymentDetails(transaction: Transaction, origin: string): Transaction {
  const { gateway, id, status, txn_type } = transaction;
  const reference = id.padStart(20, '0');
  if (txn_type === 'PAY') transaction.invoice_pdf = `${origin}/main/api/v3/transactions/${id}/invoice/`;
  if (gateway === 'rapipagoonline') transaction.reference_code = reference;
  if (status !== 'PEN') return transaction;
  if (gateway.endsWith('-cash'))
    Object.assign(transaction, { barcode: { content: reference }, reference_code: reference });
  return Object.assign(transaction, { redirect: `${origin}/pages/checkout` });
}
