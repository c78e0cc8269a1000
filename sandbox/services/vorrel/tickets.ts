import { route } from '../../http/router.ts';

export const tickets = {
  prefix: '/vorrel',
  routes: [
    route({
      method: 'POST',
      path: '/api/v1/cx/tickets/close-account/',
      needs: 'session',
      answer: () => ({ detail: 'ok' }),
    }),
  ],
};
