import { envelope } from '../../http/envelope.ts';
import { route } from '../../http/router.ts';
import { currencies } from '../../world/currencies.ts';

/** Nobody here has joined the premium programme yet: there are limits to offer and no executive. */
export const premium = {
  prefix: '/quessa',
  routes: [
    route({
      method: 'GET',
      path: '/api/core/users/limits/',
      needs: 'session',
      answer({ customer: { account } }) {
        const limit = Math.round(50_000 / (currencies.get(account.currency)?.usd ?? 1));
        return envelope({
          initial_limit: limit,
          buy_limit: limit,
          sell_limit: limit,
          created: false,
          message: '',
          currency: account.currency,
        });
      },
    }),
    route({
      method: 'GET',
      path: '/api/core/users/account-executive/',
      needs: 'session',
      answer: () => envelope(null),
    }),
  ],
};
