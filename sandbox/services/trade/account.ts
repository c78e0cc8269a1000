import { envelope } from '../../http/envelope.ts';
import { flag, integer, nonEmptyText } from '../../http/fields.ts';
import { localize } from '../../http/localize.ts';
import { Refusal } from '../../http/refusal.ts';
import { route } from '../../http/router.ts';
import {
  countryNumbers,
  describeFeeLevels,
  getTrader,
  getTradingBalances,
  getTradingFees,
  getTradingVolume,
} from '../../world/trading/accounts.ts';
import { findPair, tradedTickers } from '../../world/trading/pairs.ts';
import { getTickets } from '../../world/trading/tickets.ts';
import { countTransfersToday, dailyTransfers } from '../../world/trading/transfers.ts';
import { authenticateTrader } from './trader.ts';

export const tradeAccount = {
  prefix: '/trade',
  routes: [
    route({
      method: 'GET',
      path: '/v2/user/profile',
      needs: 'deviceId',
      answer(request, world) {
        const customer = authenticateTrader(request, world);
        const { settings } = getTrader(customer, world);
        return envelope({ uuid: customer.uuid, country: countryNumbers[customer.account.country], settings });
      },
    }),
    route({
      method: 'PUT',
      path: '/v2/user/preferences',
      needs: 'deviceId',
      body: { confirm_new_orders: flag },
      answer(request, world) {
        const trader = getTrader(authenticateTrader(request, world), world);
        trader.settings = request.body;
        return envelope(trader.settings);
      },
    }),
    route({
      method: 'GET',
      path: '/balance/',
      needs: 'deviceId',
      answer: (request, world) => envelope(getTradingBalances(authenticateTrader(request, world), world)),
    }),
    route({
      method: 'POST',
      path: '/v2/trader/ticket/',
      needs: 'deviceId',
      answer(request, world) {
        const customer = authenticateTrader(request, world);
        const ticket = world.random.hex(32);
        getTickets(world).set(ticket, customer);
        return envelope({ ticket });
      },
    }),
    route({
      method: 'GET',
      path: '/user-trading-fees',
      needs: 'deviceId',
      query: { pair: nonEmptyText, side: integer },
      answer(request, world) {
        const customer = authenticateTrader(request, world);
        const { maker, taker } = getTradingFees(customer, findPair(request.query.pair), world);
        return envelope({ maker: { fee: maker }, taker: { fee: taker } });
      },
    }),
    route({
      method: 'GET',
      path: '/user-trading-fees/fees-and-volume',
      needs: 'deviceId',
      answer: (request, world) =>
        envelope({
          volume: getTradingVolume(authenticateTrader(request, world), world).toDecimalPlaces(2).toNumber(),
          fee_levels: describeFeeLevels(),
        }),
    }),
    route({
      method: 'GET',
      path: '/user/orders/distinct_devices',
      needs: 'deviceId',
      answer: (request, world) => envelope(getTrader(authenticateTrader(request, world), world).devices),
    }),
    route({
      method: 'GET',
      path: '/zelto-wallet/transfer/limit',
      needs: 'deviceId',
      query: { currency_code: nonEmptyText },
      answer(request, world) {
        const customer = authenticateTrader(request, world);
        const { currency_code: currency } = request.query;
        if (!tradedTickers.includes(currency))
          throw new Refusal(404, {
            detail: localize(customer.language, {
              es: `${currency} no se puede transferir.`,
              pt: `${currency} não pode ser transferido.`,
              en: `${currency} can't be transferred.`,
            }),
          });
        return envelope({
          allowed_daily_transfers: dailyTransfers,
          consumed_daily_transfers: countTransfersToday(customer, currency, world),
        });
      },
    }),
  ],
};
