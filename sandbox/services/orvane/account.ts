import { nullable, optional, text } from '../../http/fields.ts';
import { Refusal, Reply } from '../../http/refusal.ts';
import { route } from '../../http/router.ts';
import { chains, getHexId } from '../../world/chain/chains.ts';
import { swapSpender } from '../../world/chain/swap.ts';
import { getWallet } from '../../world/chain/wallets.ts';
import { findChainAndWallet } from './chainAndWallet.ts';

/** Route of the authentication service that returns the token for using the wallet's keys. */
export const walletToken = {
  prefix: '/auth',
  routes: [
    route({
      method: 'POST',
      path: '/api/users/get-orvane-token',
      needs: 'token',
      body: { password: nullable(text) },
      answer({ body, customer }, world) {
        if (body.password !== customer.password) throw new Refusal(400, ['Invalid password']);
        return new Reply(200, {}, { 'x-orvane-token': getWallet(customer, world).secret });
      },
    }),
  ],
};

export const walletAccount = {
  prefix: '/orvane',
  routes: [
    route({
      method: 'GET',
      path: '/accounts/:chain/v1/networks',
      needs: 'token',
      answer(request, world) {
        findChainAndWallet(request, world);
        return chains.map((chain) => ({
          header: chain.id,
          chain: {
            name: chain.name,
            icon: `${request.origin}${chain.icon}`,
            testnet: chain.isTest,
            supportsEIP1559: chain.hasTips,
            swapSpender,
            blockExplorer: `${request.origin}/pages/explorer/${chain.id}/`,
            chainId: getHexId(chain),
          },
          currency: { symbol: chain.symbol, decimals: 18 },
        }));
      },
    }),
    route({
      method: 'GET',
      path: '/accounts/:chain/v1/accounts',
      needs: 'token',
      answer(request, world) {
        const { isOpen, address } = findChainAndWallet(request, world).wallet;
        return isOpen ? [{ address }] : [];
      },
    }),
    route({
      method: 'POST',
      path: '/accounts/:chain/v1/createAccount',
      needs: 'token',
      body: { orvaneSecret: optional(text), country: text },
      answer(request, world) {
        const { wallet } = findChainAndWallet(request, world);
        const { orvaneSecret } = request.body;
        if (!orvaneSecret) throw new Refusal(400, { orvaneSecret: ['This field is required.'] });
        if (orvaneSecret !== wallet.secret) throw new Refusal(403, 'Wrong wallet token.');
        if (wallet.isOpen) return { newAccount: false, data: { detail: 'You already have a wallet.' } };
        wallet.isOpen = true;
        return { newAccount: true, account: [{ address: wallet.address }] };
      },
    }),
  ],
};
