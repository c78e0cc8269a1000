import { nonEmptyText, text } from '../../http/fields.ts';
import { localize } from '../../http/localize.ts';
import { Refusal } from '../../http/refusal.ts';
import { route } from '../../http/router.ts';
import { settings } from '../../settings.ts';
import { milliseconds } from '../../world/clock.ts';
import type { Customer } from '../../world/customers.ts';
import { createWorldState } from '../../world/state.ts';
import type { World } from '../../world/world.ts';

/** Links to choose a new password, by the id in the link. */
const getResetLinks = createWorldState(() => new Map<string, { customer: Customer; expiresAt: number }>());
const LINK_LIFETIME_MS = milliseconds({ hours: 1 });

/** Sets a new password and ends all sessions of the customer. */
function replacePassword(
  customer: Customer,
  body: { password: string; password_repeat: string },
  world: World,
) {
  if (body.password !== body.password_repeat || body.password.length < 8)
    throw new Refusal(400, { password: ['The passwords differ, or are too short.'] });
  customer.password = body.password;
  world.sessions.endAll(customer);
  return { detail: 'ok' };
}

export const password = {
  prefix: '/auth',
  routes: [
    route({
      method: 'POST',
      path: '/api/users/reset-password/',
      needs: 'device',
      body: { email: nonEmptyText },
      answer({ body }, world) {
        const customer = world.customers.find(body.email);
        // The address isn't trimmed: one with spaces around it gets the same 404 response as an unknown one.
        if (!customer || body.email !== body.email.trim()) throw new Refusal(404, 'Not found.');
        const uuid = world.random.uuid();
        getResetLinks(world).set(uuid, { customer, expiresAt: world.clock.now() + LINK_LIFETIME_MS });
        world.outbox.deliver({
          channel: 'mail',
          to: customer.email,
          title: 'Choose a new password',
          link: `${settings.appUrl}/api/users/reset-password/${uuid}/`,
        });
        return { detail: 'ok' };
      },
    }),
    route({
      method: 'POST',
      path: '/api/users/reset-password/:uuid/',
      needs: 'device',
      body: { password: text, password_repeat: text },
      answer({ params, body, language }, world) {
        const resetLinks = getResetLinks(world);
        const link = resetLinks.get(params.uuid);
        if (!link || link.expiresAt <= world.clock.now())
          throw new Refusal(
            400,
            localize(language, {
              es: 'El enlace venció o ya se usó. Hay que pedir uno nuevo.',
              pt: 'O link expirou ou já foi usado. Peça um novo.',
              en: 'The link has expired or was already used. Ask for a new one.',
            }),
          );
        const response = replacePassword(link.customer, body, world);
        // Deleted last, so that the customer can try again after choosing an invalid password.
        resetLinks.delete(params.uuid);
        return response;
      },
    }),
    route({
      method: 'PUT',
      path: '/api/users/password/',
      needs: 'session',
      body: { old_password: text, password: text, password_repeat: text },
      answer({ body, customer, language }, world) {
        if (body.old_password !== customer.password)
          throw new Refusal(
            world.refusedCodeStatus,
            localize(language, {
              es: 'La contraseña actual no es correcta.',
              pt: 'A senha atual não está correta.',
              en: 'The current password is not correct.',
            }),
          );
        return replacePassword(customer, body, world);
      },
    }),
  ],
};
