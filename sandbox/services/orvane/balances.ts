import { integer, text } from '../../http/fields.ts';
import { Refusal } from '../../http/refusal.ts';
import { route } from '../../http/router.ts';
import { type Chain, findChain } from '../../world/chain/chains.ts';
import { coinOf, priceOf, type Token, tokensOf, toWhole } from '../../world/chain/tokens.ts';
import { balanceOf, findWallet } from '../../world/chain/wallets.ts';
import type { World } from '../../world/world.ts';

interface Holding {
  token: Token;
  units: bigint;
  chain: Chain;
}

const worthOf = (token: Token, units: bigint, world: World) =>
  Number(toWhole(units, token).times(priceOf(token, world.clock.age())).toFixed(8));

function describe({ token, units, chain }: Holding, origin: string, world: World) {
  const { contract, symbol, name, decimals, isSpam, hasLogo } = token;
  const isCoin = token.contract === coinOf(chain).contract;
  return {
    display_name: name,
    type: isCoin ? 'native' : 'erc20',
    classification: { chain_id: chain.id },
    last_sync_datetime: world.clock.iso(),
    data: {
      ...(!isCoin && { token_address: contract }),
      logo: hasLogo ? `${origin}/orvane/pictures/tokens/${symbol.toLowerCase()}.png` : null,
      symbol,
      decimals,
      balance_wei: String(units),
      possible_spam: isSpam,
      // The value of the whole holding, not of one unit. The exchange's own network (`ZUR`) has no prices.
      currency_prices: chain.symbol === 'ZUR' ? {} : { USD: isSpam ? 0 : worthOf(token, units, world) },
    },
  };
}

/** Returns the chain from the query. Throws if the header names another one. */
function chainOf(id: string, headerId: unknown): Chain {
  if (headerId !== id)
    throw new Refusal(400, `X-Orvane-Chain-Id is "${headerId ?? ''}" in a request for ${id}.`);
  return findChain(id);
}

export const walletBalances = {
  prefix: '/orvane',
  routes: [
    route({
      method: 'GET',
      path: '/api/balances/native-currencies/:address',
      needs: 'token',
      query: { chain_id: text },
      answer({ params, query, headers, origin }, world) {
        const chain = chainOf(query.chain_id, headers['x-orvane-chain-id']);
        const wallet = findWallet(params.address, world);
        const units = wallet ? balanceOf(wallet, chain) : 0n;
        return { items: [describe({ token: coinOf(chain), units, chain }, origin, world)], total: 1 };
      },
    }),
    route({
      method: 'GET',
      path: '/api/balances/erc20/:address',
      needs: 'token',
      query: { chain_id: text, limit: integer, offset: integer },
      answer({ params, query, headers, origin }, world) {
        const chain = chainOf(query.chain_id, headers['x-orvane-chain-id']);
        const wallet = findWallet(params.address, world);
        const held = tokensOf(chain)
          .map((token) => ({ token, chain, units: wallet ? balanceOf(wallet, chain, token.contract) : 0n }))
          .filter(({ units }) => units > 0n);
        const page = held.slice(query.offset, query.offset + query.limit);
        return { items: page.map((holding) => describe(holding, origin, world)), total: held.length };
      },
    }),
  ],
};
