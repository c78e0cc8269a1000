import { amount, nonEmptyText, oneOf } from '../../http/fields.ts';
import { Refusal, Reply } from '../../http/refusal.ts';
import { route } from '../../http/router.ts';
import { getOfferedTickers } from '../../world/currencies.ts';
import { getAvailableBalance } from '../../world/trading/accounts.ts';
import { tradedTickers } from '../../world/trading/pairs.ts';
import { transfer } from '../../world/trading/transfers.ts';
import { authenticateTrader } from '../trade/trader.ts';

/** The names of the two accounts in requests and responses. */
const WALLET = 'zelto';
const TRADE = 'vexmarq';

/**
 * Routes that move money between the wallet and the trading account. The requests have the same headers as
 * those to the trading back end.
 */
export const tradeTransfers = {
  prefix: '/main',
  routes: [
    route({
      method: 'GET',
      path: '/api/v3/balance/zelto-trade/',
      needs: 'deviceId',
      answer(request, world) {
        const customer = authenticateTrader(request, world);
        const offered = getOfferedTickers(customer.account);
        return [...new Set([...offered, ...tradedTickers])].map((currency) => {
          const isInWallet = offered.includes(currency);
          const isTraded = tradedTickers.includes(currency);
          return {
            currency,
            amount: getAvailableBalance(customer, currency, world).toFixed(),
            wallet_amount: world.books.balance(customer.uuid, currency).toFixed(),
            compatible: isInWallet && isTraded,
            available: [...(isInWallet ? [WALLET] : []), ...(isTraded ? [TRADE] : [])],
          };
        });
      },
    }),
    route({
      method: 'POST',
      path: '/api/v3/balance/internal-movement/',
      needs: 'deviceId',
      body: { amount, currency: nonEmptyText, origin: oneOf(WALLET, TRADE), destiny: oneOf(WALLET, TRADE) },
      answer(request, world) {
        const customer = authenticateTrader(request, world);
        const { amount: transferAmount, currency, origin, destiny } = request.body;
        if (origin === destiny) throw new Refusal(400, { destiny: ['Choose the other account.'] });
        const { id, status } = transfer(
          { amount: transferAmount, currency, toTrade: destiny === TRADE },
          customer,
          world,
        );
        return new Reply(201, { id, status });
      },
    }),
  ],
};
