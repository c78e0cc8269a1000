import { nonEmptyText } from '../../http/fields.ts';
import { Refusal, Reply } from '../../http/refusal.ts';
import { route } from '../../http/router.ts';
import { milliseconds } from '../../world/clock.ts';
import type { Customer } from '../../world/customers.ts';
import { createCustomerState } from '../../world/state.ts';
import type { World } from '../../world/world.ts';

interface Cvu {
  cvu_id: string;
  cvu_label: string;
}

/**
 * The customer's Argentine virtual bank account (CVU), which is created on request, and the times of its
 * alias changes.
 */
const state = createCustomerState(() => ({ cvu: undefined as Cvu | undefined, changes: [] as number[] }));

const maxChangesPerDay = 3;

export const cvu = {
  prefix: '/main',
  routes: [
    route({
      method: 'GET',
      path: '/api/v3/bankaccounts/cvu/',
      needs: 'session',
      answer: ({ customer }, world) => findCvu(customer, world),
    }),
    route({
      method: 'POST',
      path: '/api/v3/bankaccounts/cvu/',
      needs: 'session',
      answer({ customer }, world) {
        const { account } = customer;
        if (account.country !== 'AR' || account.validation_level < 4)
          throw new Refusal(403, 'A CVU needs a validated Argentine account.');
        const cvuState = state(customer, world);
        cvuState.cvu ??= {
          cvu_id: `0000285${String(account.id).padStart(15, '0')}`,
          // Customers who have just signed up have no payment handle yet.
          cvu_label: `${account.qz_tag ?? `cuenta${account.id}`}.zelto`,
        };
        account.cvu = { id: cvuState.cvu.cvu_id, label: cvuState.cvu.cvu_label };
        return new Reply(201, cvuState.cvu);
      },
    }),
    route({
      method: 'PUT',
      path: '/api/v3/bankaccounts/cvu/',
      needs: 'session',
      body: { cvu_label: nonEmptyText },
      answer({ customer, body }, world) {
        const current = findCvu(customer, world);
        const cvuState = state(customer, world);
        const now = world.clock.now();
        cvuState.changes = cvuState.changes.filter((at) => at > now - milliseconds({ days: 1 }));
        const isTaken = world.customers.all.some(
          (other) => state(other, world).cvu?.cvu_label === body.cvu_label,
        );
        if (!/^[a-zA-Z0-9.-]{6,20}$/.test(body.cvu_label)) refuse('CVU_1005');
        if (isTaken) refuse('CVU_1001');
        if (cvuState.changes.length >= maxChangesPerDay) refuse('CVU_1002');
        cvuState.changes.push(now);
        customer.account.cvu = { id: current.cvu_id, label: body.cvu_label };
        return Object.assign(current, body);
      },
    }),
  ],
};

function findCvu(customer: Customer, world: World): Cvu {
  const found = state(customer, world).cvu;
  if (!found) throw new Refusal(404, 'Not found.');
  return found;
}

function refuse(code: string): never {
  throw new Refusal(400, { error_code: code });
}
