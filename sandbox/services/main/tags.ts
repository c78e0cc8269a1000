import { nonEmptyText } from '../../http/fields.ts';
import { Refusal } from '../../http/refusal.ts';
import { route } from '../../http/router.ts';
import { milliseconds } from '../../world/clock.ts';
import { umaHandle } from '../../world/customers.ts';
import { createCustomerState } from '../../world/state.ts';

const changesADay = 3;
const changesOf = createCustomerState((): number[] => []);

const isHandle = (text: string) =>
  /^[0-9a-z.]{6,30}$/.test(text) && /[a-z]/.test(text) && !/^\.|\.\.|\.$/.test(text);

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
        const changes = changesOf(customer, world);
        if (!isHandle(qz_tag)) throw new Refusal(400, { qz_tag: ['This is no payment handle.'] });
        if (world.customers.all.some(({ account }) => account.qz_tag === qz_tag))
          throw new Refusal(409, 'This payment handle is taken.');
        if (changes.filter((at) => at > now - milliseconds({ days: 1 })).length >= changesADay)
          throw new Refusal(429, 'Too many changes today.');
        changes.push(now);
        customer.account.qz_tag = qz_tag;
        if (customer.account.uma_handle) customer.account.uma_handle = umaHandle(qz_tag);
        return { qz_tag };
      },
    }),
  ],
};
