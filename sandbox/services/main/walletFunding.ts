import { envelope } from '../../http/envelope.ts';
import { Refusal } from '../../http/refusal.ts';
import { route } from '../../http/router.ts';
import { networksOf } from '../../world/addresses.ts';
import { roundUpToCurrency } from '../../world/books.ts';
import { chains, networkCodeOf } from '../../world/chain/chains.ts';
import { cryptoTickers } from '../../world/currencies.ts';

/** Routes for the network fees of sending coins from the exchange to the customer's Web3 wallet. */
export const walletFunding = {
  prefix: '/main',
  routes: [
    route({
      method: 'GET',
      path: '/api/v3/transactions/fees/network-fee/:coin/',
      needs: 'token',
      answer({ params: { coin } }, world) {
        const chain = chains.find(({ symbol, isTest }) => symbol === coin && !isTest);
        const network = chain && networksOf(coin, world).find(({ code }) => code === networkCodeOf(chain));
        if (!network) throw new Refusal(404, 'Not found.');
        return { network: network.code, low: roundUpToCurrency(network.fee, coin).toFixed() };
      },
    }),
    route({
      method: 'GET',
      path: '/api/v4/network/networks/:code/',
      needs: 'token',
      answer: ({ params }, world) =>
        envelope({
          currencies: cryptoTickers.flatMap((currency) =>
            networksOf(currency, world)
              .filter(({ code }) => code === params.code)
              .map(({ fee }) => ({
                currency,
                fee: roundUpToCurrency(fee, currency).toFixed(),
                enabled: true,
              })),
          ),
        }),
    }),
  ],
};
