import { Refusal, Reply } from '../../http/refusal.ts';
import { say } from '../../http/say.ts';
import type { Customer } from '../../world/customers.ts';
import type { World } from '../../world/world.ts';
import { mailLoginNotice } from './loginChallenges.ts';

/** The customer whom these credentials name, unless they are wrong or the account is closed to logins. */
export function checkCredentials(
  { username, password }: { username: string; password: string },
  language: string,
  world: World,
): Customer {
  const customer = world.customers.find(username);
  // The application looks for this very text, whatever the language.
  if (!customer || customer.password !== password) throw new Refusal(401, 'Las credenciales no son validas');
  if (customer.frozen)
    throw new Refusal(
      403,
      say(language, {
        es: 'Tu cuenta está congelada. Soporte te ayuda a recuperarla.',
        pt: 'Sua conta está congelada. Fale conosco para recuperá-la.',
        en: 'Your account is frozen. Write to us to recover it.',
      }),
    );
  return customer;
}

/** The answer that starts a session. A device that was never seen before is reported by mail. */
export function signIn(customer: Customer, deviceId: string, world: World): Reply {
  if (!customer.trustedDevices.has(deviceId)) mailLoginNotice(customer, world);
  customer.trustedDevices.add(deviceId);
  const { id, tokens } = world.sessions.start(customer, deviceId);
  const expires = Math.floor(Date.now() / 1000) + world.sessions.lifetimes.refresh;
  return new Reply(200, tokens, { 'x-session-id': id, 'x-session-expires': String(expires) });
}
