import { flag } from '../../http/fields.ts';
import { route } from '../../http/router.ts';
import { createCustomerState } from '../../world/state.ts';

/** Whether the customer is still to be asked for a store review. */
const getReviewState = createCustomerState(() => ({ pending_review: true }));

export const reviews = {
  prefix: '/main',
  routes: [
    route({
      method: 'GET',
      path: '/api/v3/reviews/app/',
      needs: 'session',
      answer: ({ customer }, world) => getReviewState(customer, world),
    }),
    route({
      method: 'POST',
      path: '/api/v3/reviews/app/',
      needs: 'session',
      body: { pending_review: flag },
      answer: ({ customer, body }, world) => Object.assign(getReviewState(customer, world), body),
    }),
  ],
};
