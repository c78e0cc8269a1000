import { envelope } from '../../http/envelope.ts';
import { nonEmptyText, oneOf, optional, text } from '../../http/fields.ts';
import { Refusal } from '../../http/refusal.ts';
import { route } from '../../http/router.ts';
import { settings } from '../../settings.ts';
import { milliseconds } from '../../world/clock.ts';
import { createCustomerState } from '../../world/state.ts';
import type { World } from '../../world/world.ts';
import { findActiveReset, startReset } from '../kyc/resetVideo.ts';
import { checkCredentials } from './credentials.ts';

/** Times at which the customer requested a reset e-mail, in milliseconds by `world.clock`. */
const getRequestTimes = createCustomerState((): number[] => []);

/** Within this time, a customer gets `MAX_EMAILS` at most. */
const THROTTLE_WINDOW_MS = milliseconds({ minutes: 10 });
const MAX_EMAILS = 3;

/** Refuses the request if the customer has requested too many e-mails lately. */
function checkThrottle(requestTimes: number[], world: World): void {
  const now = world.clock.now();
  const recentTimes = requestTimes.filter((time) => time > now - THROTTLE_WINDOW_MS);
  const [oldest] = recentTimes;
  if (oldest === undefined || recentTimes.length < MAX_EMAILS) return;
  const headers = {
    'retry-after': String(Math.ceil((oldest + THROTTLE_WINDOW_MS - now) / 1000)),
    'throttle-show-time': '120',
  };
  throw new Refusal(429, 'Request was throttled.', {
    ...headers,
    'Access-Control-Expose-Headers': Object.keys(headers).join(', '),
  });
}

/** Routes for customers who have lost their second factor. They get a link by e-mail and record a video. */
export const secondFactorReset = {
  prefix: '/auth',
  routes: [
    route({
      method: 'GET',
      path: '/api/v2/2fa/reasons/',
      needs: 'device',
      answer: () =>
        envelope({
          lost_device: 'usereset2fafeedback_options_1',
          uninstalled: 'usereset2fafeedback_options_2',
          changed_number: 'usereset2fafeedback_options_3',
          no_codes: 'usereset2fafeedback_options_4',
          other: 'usereset2fafeedback_options_5:',
        }),
    }),
    route({
      method: 'POST',
      path: '/api/v2/2fa/reset/',
      needs: 'device',
      body: { username: nonEmptyText, password: text, reason: optional(text) },
      answer({ body, language }, world) {
        const customer = checkCredentials(body, language, world);
        const requestTimes = getRequestTimes(customer, world);
        checkThrottle(requestTimes, world);
        requestTimes.push(world.clock.now());
        world.outbox.deliver({
          channel: 'mail',
          to: customer.email,
          title: 'Recover your account',
          link: `${settings.appUrl}/api/v2/2fa/reset/${startReset(customer, world)}`,
        });
        return envelope(null);
      },
    }),
    route({
      method: 'POST',
      path: '/api/v2/2fa/reset/:uuid/',
      needs: 'device',
      body: { source: oneOf('mobile'), platform: oneOf('android', 'ios', 'web') },
      answer({ params }, world) {
        const reset = findActiveReset(params.uuid, world);
        if (!reset)
          throw new Refusal(404, { status: 'error', detail: 'Not found.', code: '0004', data: null });
        return envelope({ kyc_id: reset.kycId, token: reset.token });
      },
    }),
  ],
};
