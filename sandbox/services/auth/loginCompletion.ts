import { nonEmptyText } from '../../http/fields.ts';
import { localize } from '../../http/localize.ts';
import { Refusal, type Reply } from '../../http/refusal.ts';
import { route } from '../../http/router.ts';
import { settings } from '../../settings.ts';
import { readToken } from '../../world/jwt.ts';
import type { World } from '../../world/world.ts';
import { signIn } from './credentials.ts';
import {
  consumeCodeLogin,
  consumeFreezeToken,
  consumeLinkLogin,
  type PendingLogin,
  resendLoginCode,
} from './loginChallenges.ts';

function completeLogin({ customer, deviceId }: PendingLogin, world: World): Reply {
  // Trusted first, so that `signIn` doesn't report the device as new.
  customer.trustedDevices.add(deviceId);
  return signIn(customer, deviceId, world);
}

/**
 * Routes that complete a login with the link or code from an e-mail, or freeze the account if somebody else
 * tried to log in.
 */
export const loginCompletion = {
  prefix: '/auth',
  routes: [
    route({
      method: 'POST',
      path: '/authentication/complete-login/:uuid/',
      needs: 'device',
      answer({ params, language }, world) {
        const login = consumeLinkLogin(params.uuid, language, world);
        return completeLogin(login, world);
      },
    }),
    route({
      method: 'POST',
      path: '/authentication/complete-login-code/',
      needs: 'device',
      body: { data: nonEmptyText },
      answer({ body, language }, world) {
        const claims = readToken(body.data, settings.emailCodeKey);
        if (!claims) throw new Refusal(400, 'Invalid token.');
        const login = consumeCodeLogin(String(claims.username), String(claims.code), world);
        if (!login)
          throw new Refusal(
            world.refusedCodeStatus,
            localize(language, {
              es: 'El código no es válido.',
              pt: 'O código não é válido.',
              en: 'The code is not valid.',
            }),
          );
        return completeLogin(login, world);
      },
    }),
    route({
      method: 'POST',
      path: '/authentication/resend-complete-login-code/',
      needs: 'device',
      body: { username: nonEmptyText },
      answer({ body }, world) {
        resendLoginCode(body.username, world);
        return { detail: 'ok' };
      },
    }),
    route({
      method: 'POST',
      path: '/api/login-attempt/freeze/:token/',
      needs: 'device',
      answer({ params }, world) {
        const customer = consumeFreezeToken(params.token, world);
        if (!customer) throw new Refusal(404, 'Not found.');
        customer.isFrozen = true;
        world.sessions.endAll(customer);
        return { detail: 'ok' };
      },
    }),
  ],
};
