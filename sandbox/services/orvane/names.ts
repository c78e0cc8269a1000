import { nonEmptyText } from '../../http/fields.ts';
import { route } from '../../http/router.ts';
import { addressOfEmail } from '../../world/chain/wallets.ts';
import { findChainAndWallet } from './chainAndWallet.ts';

/** Wallet addresses by domain name, for both registries (ENS and Unstoppable Domains). */
const names: Record<string, string> = {
  'ana.eth': addressOfEmail('argentina@zelto.test'),
  'bruna.eth': addressOfEmail('brasil@zelto.test'),
  'bruna.crypto': addressOfEmail('brasil@zelto.test'),
};

const resolver = (path: string, endings: RegExp) =>
  route({
    method: 'POST',
    path: `/explorer/:chain/api/v3/resolve/${path}` as '/explorer/:chain',
    needs: 'token',
    body: { domain: nonEmptyText },
    answer(request, world) {
      findChainAndWallet(request, world);
      const domain = request.body.domain.toLowerCase();
      const address = endings.test(domain) ? names[domain] : undefined;
      return address ? { address } : {};
    },
  });

export const walletNames = {
  prefix: '/orvane',
  routes: [resolver('ens-address', /\.eth$/), resolver('ud-address', /\.(?!eth$)\w+$/)],
};
