import { envelope } from '../../http/envelope.ts';
import { route } from '../../http/router.ts';
import { currencies } from '../../world/currencies.ts';

/**
 * Routes of the premium programme: its limits, and the account executive of customers who have joined
 * (`is_otc_account`).
 */
export const premium = {
  prefix: '/quessa',
  routes: [
    route({
      method: 'GET',
      path: '/api/core/users/limits/',
      needs: 'session',
      answer({ customer: { account } }, world) {
        const limit = Math.round(50_000 / (currencies.get(account.currency)?.usdPrice ?? 1));
        return envelope({
          initial_limit: limit,
          buy_limit: String(limit),
          sell_limit: String(limit),
          created: world.clock.iso(),
          message: '',
          currency: account.currency,
        });
      },
    }),
    route({
      method: 'GET',
      path: '/api/core/users/account-executive/',
      needs: 'session',
      answer: ({ customer, origin }) =>
        envelope(
          customer.account.is_otc_account
            ? { first_name: 'Julia', last_name: 'Ferreyra', whatsapp_url: `${origin}/pages/whatsapp` }
            : null,
        ),
    }),
  ],
};
