import { nonEmptyText } from '../../http/fields.ts';
import { Refusal } from '../../http/refusal.ts';
import { route } from '../../http/router.ts';
import { milliseconds } from '../../world/clock.ts';
import { createUmaHandle } from '../../world/customers.ts';
import { createCustomerState } from '../../world/state.ts';

const MAX_CHANGES_PER_DAY = 3;

/** When the customer changed the handle, in milliseconds by `world.clock`. */
const getChangeTimes = createCustomerState((): number[] => []);

function isHandle(text: string): boolean {
  const hasLetter = /[a-z]/.test(text);
  const hasMisplacedDot = /^\.|\.\.|\.$/.test(text);
  return /^[0-9a-z.]{6,30}$/.test(text) && hasLetter && !hasMisplacedDot;
}

/** Changes the customer's payment handle. */
export const tags = {
  prefix: '/main',
  routes: [
    route({
      method: 'PATCH',
      path: '/api/v3/accounts/update-tag/',
      needs: 'session',
      body: { qz_tag: nonEmptyText },
      answer({ customer, body: { qz_tag } }, world) {
        const now = world.clock.now();
        const changeTimes = getChangeTimes(customer, world);
        const changesToday = changeTimes.filter((time) => time > now - milliseconds({ days: 1 }));
        if (!isHandle(qz_tag)) throw new Refusal(400, { qz_tag: ['This is no payment handle.'] });
        if (world.customers.all.some(({ account }) => account.qz_tag === qz_tag))
          throw new Refusal(409, 'This payment handle is taken.');
        if (changesToday.length >= MAX_CHANGES_PER_DAY) throw new Refusal(429, 'Too many changes today.');
        changeTimes.push(now);
        customer.account.qz_tag = qz_tag;
        if (customer.account.uma_handle) customer.account.uma_handle = createUmaHandle(qz_tag);
        return { qz_tag };
      },
    }),
  ],
};
