import { envelope } from '../../http/envelope.ts';
import { flag, nonEmptyText, text } from '../../http/fields.ts';
import { route } from '../../http/router.ts';
import { getPushAddresses } from '../../world/pushes.ts';

export const session = {
  prefix: '/auth',
  routes: [
    route({
      method: 'POST',
      path: '/api/sso/token/refresh/',
      needs: 'deviceId',
      body: { refresh: nonEmptyText, pin: flag },
      answer: ({ body }, world) => world.sessions.refresh(body.refresh),
    }),
    route({
      method: 'POST',
      path: '/api/sso/logout/',
      needs: 'deviceId',
      body: { refresh: nonEmptyText },
      answer({ body }, world) {
        world.sessions.end(body.refresh);
        return { detail: 'ok' };
      },
    }),
    route({
      method: 'PUT',
      path: '/api/v2/device-info/device-info-update/',
      needs: 'session',
      body: { device_name: text, registration_id: text },
      answer({ customer, body }, world) {
        getPushAddresses(world).set(body.registration_id, customer.email);
        return envelope(null);
      },
    }),
  ],
};
