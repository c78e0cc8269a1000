import { nonEmptyText, text } from '../../http/fields.ts';
import { Refusal } from '../../http/refusal.ts';
import { route } from '../../http/router.ts';
import { settings } from '../../settings.ts';
import type { Customer } from '../../world/customers.ts';
import { createWorldState } from '../../world/state.ts';
import type { World } from '../../world/world.ts';

/** The customer whom each confirmation link belongs to, by the key in the link. */
const getCustomersByKey = createWorldState(() => new Map<string, Customer>());

export function mailConfirmation(customer: Customer, world: World): void {
  const key = world.random.hex(32);
  getCustomersByKey(world).set(key, customer);
  world.outbox.deliver({
    channel: 'mail',
    to: customer.email,
    title: 'Confirm your e-mail address',
    link: `${settings.appUrl}/api/users/confirm-mail?key=${key}`,
  });
}

export const emailConfirmation = {
  prefix: '/auth',
  routes: [
    route({
      method: 'POST',
      path: '/api/users/confirm-mail/',
      needs: 'device',
      body: { key: nonEmptyText, redirect_url: text },
      answer({ body }, world) {
        const customer = getCustomersByKey(world).get(body.key);
        if (!customer) throw new Refusal(400, 'Invalid key.');
        customer.isEmailConfirmed = true;
        return { detail: 'ok' };
      },
    }),
    route({
      method: 'POST',
      path: '/api/users/resend-email/',
      needs: 'device',
      body: { email: nonEmptyText },
      answer({ body }, world) {
        const customer = world.customers.find(body.email);
        if (customer && !customer.isEmailConfirmed) mailConfirmation(customer, world);
        return { detail: 'ok' };
      },
    }),
  ],
};
