import { route } from '../../http/router.ts';
import { countries } from '../../world/countries.ts';
import { getInvitationLink } from '../../world/friends.ts';
import { needsCode } from '../../world/secondFactor.ts';

export const user = {
  prefix: '/auth',
  routes: [
    route({
      method: 'GET',
      path: '/api/users/me/',
      needs: 'session',
      answer: ({ customer }) => ({
        user_uuid: customer.uuid,
        email: customer.email,
        country: customer.account.country,
        language: customer.language,
        date_joined: customer.dateJoined,
        is_two_factor_enabled: needsCode(customer),
        referral_url: getInvitationLink(customer),
      }),
    }),
    route({
      method: 'GET',
      path: '/api/users/country/',
      needs: 'device',
      answer: () => ({
        first_countries: Object.values(countries).map(({ code, name }) => ({ code, name })),
      }),
    }),
  ],
};
