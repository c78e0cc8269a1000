import type { Route } from '../../http/router.ts';
import { refuse } from '../../world/card/refuse.ts';
import type { CountryCode } from '../../world/countries.ts';
import { cards } from './cards.ts';
import { dashboard } from './dashboard.ts';
import { users } from './users.ts';

/** Returns the card routes of one host. Customers from countries that the host doesn't serve are refused. */
function createRoutes(isServed: (country: CountryCode) => boolean): Route[] {
  return [...dashboard, ...users, ...cards].map((route) => ({
    ...route,
    async answer(request, params, world) {
      const { customer } = world.sessions.authenticate(String(request.headers.authorization ?? ''));
      if (!isServed(customer.account.country)) refuse('wrong_user_error', 403);
      return route.answer(request, params, world);
    },
  }));
}

export const cardArgentina = {
  prefix: '/card-ar/api/v1',
  routes: createRoutes((country) => country === 'AR'),
};

export const cardBrazil = {
  prefix: '/card-br/api/v1',
  routes: createRoutes((country) => country !== 'AR'),
};
