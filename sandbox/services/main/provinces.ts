import { oneOf } from '../../http/fields.ts';
import { route } from '../../http/router.ts';
import { countryCodes } from '../../world/countries.ts';
import { getProvinces } from '../../world/provinces.ts';

export const provinces = {
  prefix: '/main',
  routes: [
    route({
      method: 'GET',
      path: '/api/v3/states',
      needs: 'session',
      query: { country: oneOf(...countryCodes) },
      answer: ({ query }) => getProvinces(query.country),
    }),
  ],
};
