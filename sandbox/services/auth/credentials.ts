import { localize } from '../../http/localize.ts';
import { Refusal, Reply } from '../../http/refusal.ts';
import type { Customer } from '../../world/customers.ts';
import type { World } from '../../world/world.ts';
import { mailLoginNotice } from './loginChallenges.ts';

/** Returns the customer with these credentials. Throws if they are wrong or the account is frozen. */
export function checkCredentials(
  { username, password }: { username: string; password: string },
  language: string,
  world: World,
): Customer {
  const customer = world.customers.find(username);
  // The application recognises this error by its exact text, so the text isn't translated.
  if (!customer || customer.password !== password) throw new Refusal(401, 'Las credenciales no son validas');
  if (customer.isFrozen)
    throw new Refusal(
      403,
      localize(language, {
        es: 'Tu cuenta está congelada. En support@zelto.example te ayudamos a recuperarla.',
        pt: 'Sua conta está congelada. Escreva para support@zelto.example para recuperá-la.',
        en: 'Your account is frozen. Write to support@zelto.example to recover it.',
      }),
    );
  return customer;
}

/** Starts a session and returns the login response. A login from a new device is reported by e-mail. */
export function signIn(customer: Customer, deviceId: string, world: World): Reply {
  if (!customer.trustedDevices.has(deviceId)) mailLoginNotice(customer, world);
  customer.trustedDevices.add(deviceId);
  const { id, tokens } = world.sessions.start(customer, deviceId);
  const expiresAt = Math.floor(Date.now() / 1000) + world.sessions.lifetimes.refresh;
  return new Reply(200, tokens, { 'x-session-id': id, 'x-session-expires': String(expiresAt) });
}
