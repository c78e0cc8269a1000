import { route } from '../../http/router.ts';

export const referrals = {
  prefix: '/main',
  routes: [
    route({ method: 'GET', path: '/api/v3/referrals/', needs: 'session', answer: () => ({ data: [] }) }),
    route({
      method: 'GET',
      path: '/api/v3/referrals/info/',
      needs: 'session',
      answer: ({ customer, origin }) => ({
        referral_link: `${origin}/pages/ref/${customer.account.client_code}`,
      }),
    }),
  ],
};
