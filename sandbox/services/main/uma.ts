import { envelope } from '../../http/envelope.ts';
import { amount, nonEmptyText } from '../../http/fields.ts';
import { route } from '../../http/router.ts';
import { confirmPayment, describePayment, findPayment, quotePayment, startPayment } from '../../world/uma.ts';
import { checkIsValidated } from '../../world/validations.ts';

/** Payments to customers of other services, by their UMA address. */
export const uma = {
  prefix: '/main',
  routes: [
    route({
      method: 'GET',
      path: '/api/v4/uma/handle/:handle',
      needs: 'session',
      answer: ({ customer, params }, world) =>
        envelope({ uuid: startPayment(params.handle, customer, world).uuid, currencies: [] }),
    }),
    route({
      method: 'GET',
      path: '/api/v4/uma/pay/:uuid',
      needs: 'session',
      answer: ({ customer, params }, world) =>
        envelope(describePayment(findPayment(params.uuid, customer, world), world)),
    }),
    route({
      method: 'POST',
      path: '/api/v4/uma/pay/',
      needs: 'session',
      body: { uuid: nonEmptyText, to_amount: amount, from_currency: nonEmptyText, to_currency: nonEmptyText },
      answer({ customer, body: { uuid, to_amount, from_currency: from, to_currency: to } }, world) {
        const payment = findPayment(uuid, customer, world);
        return envelope({ promise: quotePayment(payment, { from, to, amount: to_amount }, world) });
      },
    }),
    route({
      method: 'POST',
      path: '/api/v4/uma/pay/:uuid',
      needs: 'session',
      body: { promise: nonEmptyText },
      answer({ customer, params, body, language }, world) {
        checkIsValidated(customer, language);
        const payment = findPayment(params.uuid, customer, world);
        confirmPayment(payment, body.promise, customer, world);
        return envelope(null);
      },
    }),
  ],
};
