import { envelope } from '../../http/envelope.ts';
import { nonEmptyText } from '../../http/fields.ts';
import { Refusal } from '../../http/refusal.ts';
import { route } from '../../http/router.ts';
import { getPayees } from '../../world/operations/pay.ts';
import { type PaymentCode, readPaymentCode } from '../../world/paymentCodes.ts';
import type { World } from '../../world/world.ts';

/** Merchants whom customers pay by typing an id instead of scanning a QR code. */
const merchantsById: Record<string, PaymentCode> = {
  CAFELUNA: { merchant: 'Café Luna' },
  LIBRERIA: { merchant: 'Librería del Sur', amount: '12500.50' },
};

function preparePayment(id: string, { merchant, amount }: PaymentCode, world: World) {
  // The payment that follows contains only this id. It gets the merchant from `getPayees`.
  getPayees(world).set(id, merchant);
  return envelope({
    gateway: 'coelsa',
    payment_data: {
      amount: amount ?? '',
      currency: 'ARS',
      description: merchant,
      merchant,
      destination_payment_id: id,
    },
  });
}

/** Routes that return what a merchant charges, by QR code or by id. */
export const payments = {
  prefix: '/main',
  routes: [
    route({
      method: 'POST',
      path: '/api/v4/pay/qr/',
      needs: 'session',
      body: { qr_payload: nonEmptyText },
      answer({ body }, world) {
        const code = readPaymentCode(body.qr_payload);
        if (!code) throw new Refusal(404, 'This code is no payment.');
        return preparePayment(code.id, code, world);
      },
    }),
    route({
      method: 'GET',
      path: '/api/v4/pay/id/',
      needs: 'session',
      query: { destination_payment_id: nonEmptyText },
      answer({ query: { destination_payment_id: id } }, world) {
        const code = merchantsById[id];
        if (!code) throw new Refusal(404, 'There is no such payment.');
        return preparePayment(id, code, world);
      },
    }),
  ],
};
