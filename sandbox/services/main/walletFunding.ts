import { envelope } from '../../http/envelope.ts';
import { Refusal } from '../../http/refusal.ts';
import { route } from '../../http/router.ts';
import { getNetworks } from '../../world/addresses.ts';
import { roundUpToCurrency } from '../../world/books.ts';
import { chains, getNetworkCode } from '../../world/chain/chains.ts';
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
        const network = chain && getNetworks(coin, world).find(({ code }) => code === getNetworkCode(chain));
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
          currencies: cryptoTickers.flatMap((currency) => {
            const network = getNetworks(currency, world).find(({ code }) => code === params.code);
            if (!network) return [];
            return [{ currency, fee: roundUpToCurrency(network.fee, currency).toFixed(), enabled: true }];
          }),
        }),
    }),
  ],
};
