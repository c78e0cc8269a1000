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

interface CvuState {
  /** The customer's Argentine virtual bank account, which is created on request. */
  cvu?: Cvu;
  /** When the customer changed the alias, in milliseconds by `world.clock`. */
  aliasChanges: number[];
}

const getCvuState = createCustomerState((): CvuState => ({ aliasChanges: [] }));

const MAX_ALIAS_CHANGES_PER_DAY = 3;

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
        const cvuState = getCvuState(customer, world);
        cvuState.cvu ??= {
          cvu_id: createCvuNumber(account.id),
          cvu_label: `${account.qz_tag}.zelto`,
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
        const cvuState = getCvuState(customer, world);
        const now = world.clock.now();
        cvuState.aliasChanges = cvuState.aliasChanges.filter(
          (time) => time > now - milliseconds({ days: 1 }),
        );
        const isWellFormed = /^[a-zA-Z0-9.-]{6,20}$/.test(body.cvu_label);
        const isTaken = world.customers.all.some(
          (owner) => getCvuState(owner, world).cvu?.cvu_label === body.cvu_label,
        );
        if (!isWellFormed) refuse('CVU_1005');
        if (isTaken) refuse('CVU_1001');
        if (cvuState.aliasChanges.length >= MAX_ALIAS_CHANGES_PER_DAY) refuse('CVU_1002');
        cvuState.aliasChanges.push(now);
        customer.account.cvu = { id: current.cvu_id, label: body.cvu_label };
        return Object.assign(current, body);
      },
    }),
  ],
};

const CHECK_DIGIT_WEIGHTS = [3, 9, 7, 1, 3, 9, 7, 1, 3, 9, 7, 1, 3];

/** Returns a valid number at a payment company that doesn't exist. */
function createCvuNumber(accountId: number): string {
  const account = String(accountId).padStart(CHECK_DIGIT_WEIGHTS.length, '0');
  const sum = CHECK_DIGIT_WEIGHTS.reduce(
    (total, weight, index) => total + weight * Number(account[index]),
    0,
  );
  return `00099990${account}${(10 - (sum % 10)) % 10}`;
}

function findCvu(customer: Customer, world: World): Cvu {
  const { cvu } = getCvuState(customer, world);
  if (!cvu) throw new Refusal(404, 'Not found.');
  return cvu;
}

function refuse(code: string): never {
  throw new Refusal(400, { error_code: code });
}
