import { nonEmptyText, oneOf, optional, record, text } from '../../http/fields.ts';
import { Refusal } from '../../http/refusal.ts';
import { route } from '../../http/router.ts';
import { getPushAddresses } from '../../world/pushes.ts';
import { describeFactor, sendCode } from '../../world/secondFactor.ts';
import { checkCredentials } from './credentials.ts';

export const secondFactor = {
  prefix: '/auth',
  routes: [
    route({
      method: 'GET',
      path: '/api/2fa/devices/',
      needs: 'session',
      query: { action: optional(text) },
      answer({ customer, language }) {
        const confirmedFactors = customer.factors.filter((factor) => factor.confirmed);
        // A customer's only device can't be deleted.
        return confirmedFactors.map((factor) => ({
          ...describeFactor(factor, language),
          deletable: factor.deletable && confirmedFactors.length > 1,
        }));
      },
    }),
    // Also called during a login. There is no session then, so the request contains the credentials.
    route({
      method: 'PUT',
      path: '/api/2fa/devices/:id/generate-challenge/',
      needs: 'device',
      body: {
        username: nonEmptyText,
        password: text,
        otp: optional(text),
        selectedMethod: oneOf('app', 'generator', 'push', 'sms'),
        restore_info: record,
      },
      answer({ params, body, language }, world) {
        const customer = checkCredentials(body, language, world);
        const factor = customer.factors.find((candidate) => candidate.persistent_id === params.id);
        if (!factor) throw new Refusal(404, 'Not found.');
        // In the browser, pushes are addressed to the device id, which the application sends as `fcm_id`.
        const { fcm_id } = body.restore_info;
        if (typeof fcm_id === 'string') getPushAddresses(world).set(fcm_id, customer.email);
        sendCode(customer, factor, world);
        return { detail: 'ok' };
      },
    }),
  ],
};
