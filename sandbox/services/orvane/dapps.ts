import { integer, oneOf, text } from '../../http/fields.ts';
import { route } from '../../http/router.ts';
import { dapps } from '../../world/chain/dapps.ts';

export const walletDapps = {
  prefix: '/orvane',
  routes: [
    route({
      method: 'GET',
      path: '/api/dapps',
      needs: 'token',
      query: { limit: integer, offset: integer, range: oneOf('24h', '7d', '30d'), category: text },
      answer({ query, origin }) {
        const { limit, offset, category } = query;
        const matches = dapps.filter(({ categories }) => !category || categories.includes(category));
        return {
          items: matches.slice(offset, offset + limit).map((dapp) => ({
            ...dapp,
            logo: `${origin}/orvane/pictures/art/logo-${dapp.name.replace(/\W+/g, '-').toLowerCase()}.png`,
          })),
          total: matches.length,
          limit,
        };
      },
    }),
  ],
};
