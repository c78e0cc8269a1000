import { route } from '../../http/router.ts';
import { getOfferedTickers } from '../../world/currencies.ts';
import { getPendingAmount } from '../../world/transactions.ts';

export const balances = {
  prefix: '/main',
  routes: [
    route({
      method: 'GET',
      path: '/api/v3/balance/',
      needs: 'token',
      answer: ({ customer }, world) =>
        getOfferedTickers(customer.account).map((currency) => ({
          currency,
          amount: world.books.balance(customer.uuid, currency).toFixed(),
          pending: getPendingAmount(customer, currency, world).toFixed(),
        })),
    }),
  ],
};
