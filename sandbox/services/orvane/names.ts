import { nonEmptyText } from '../../http/fields.ts';
import { route } from '../../http/router.ts';
import { getWalletAddress } from '../../world/chain/wallets.ts';
import { findChainAndWallet } from './chainAndWallet.ts';

/** Wallet addresses by domain name, for both registries (ENS and Unstoppable Domains). */
const addressesByDomain: Record<string, string> = {
  'ana.eth': getWalletAddress('argentina@zelto.test'),
  'bruna.eth': getWalletAddress('brasil@zelto.test'),
  'bruna.crypto': getWalletAddress('brasil@zelto.test'),
};

/** Creates the route of one registry. It knows only the domains whose ending matches `endings`. */
const createResolverRoute = (path: string, endings: RegExp) =>
  route({
    method: 'POST',
    path: `/explorer/:chain/api/v3/resolve/${path}` as const,
    needs: 'token',
    body: { domain: nonEmptyText },
    answer(request, world) {
      findChainAndWallet(request, world);
      const domain = request.body.domain.toLowerCase();
      const address = endings.test(domain) ? addressesByDomain[domain] : undefined;
      return address ? { address } : {};
    },
  });

export const walletNames = {
  prefix: '/orvane',
  routes: [createResolverRoute('ens-address', /\.eth$/), createResolverRoute('ud-address', /\.(?!eth$)\w+$/)],
};
