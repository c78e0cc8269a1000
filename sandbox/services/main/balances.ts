import { route } from '../../http/router.ts';
import { offeredTickers } from '../../world/currencies.ts';
import { pendingAmount } from '../../world/transactions.ts';

export const balances = {
  prefix: '/main',
  routes: [
    route({
      method: 'GET',
      path: '/api/v3/balance/',
      needs: 'token',
      answer: ({ customer }, world) =>
        offeredTickers(customer.account).map((currency) => ({
          currency,
          amount: world.books.balance(customer.uuid, currency).toFixed(),
          pending: pendingAmount(customer, currency, world).toFixed(),
        })),
    }),
  ],
};
