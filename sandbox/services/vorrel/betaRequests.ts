import { nonEmptyText } from '../../http/fields.ts';
import { route } from '../../http/router.ts';
import { createCustomerState } from '../../world/state.ts';

/** When the customer joined the waiting list of each product. */
const getJoinDates = createCustomerState(() => new Map<string, string>());

/** Routes for the waiting lists of products that aren't open to all customers yet. */
export const betaRequests = {
  prefix: '/vorrel',
  routes: [
    route({
      method: 'GET',
      path: '/api/v1/beta-request/',
      needs: 'session',
      query: { product_name: nonEmptyText },
      answer: ({ customer, query }, world) => ({
        data: {
          approved: false,
          subscription_date: getJoinDates(customer, world).get(query.product_name) ?? null,
        },
      }),
    }),
    route({
      method: 'POST',
      path: '/api/v1/beta-request/',
      needs: 'session',
      body: { product_name: nonEmptyText },
      answer({ customer, body }, world) {
        const joinDates = getJoinDates(customer, world);
        const date = joinDates.get(body.product_name) ?? world.clock.iso();
        joinDates.set(body.product_name, date);
        return { data: { approved: false, subscription_date: date } };
      },
    }),
  ],
};
