import { integer, text } from '../../http/fields.ts';
import { route } from '../../http/router.ts';
import { type Chain, findChain } from '../../world/chain/chains.ts';
import { getNativeCoin, getTokenPrice, getTokens, type Token, toWhole } from '../../world/chain/tokens.ts';
import { findWallet, getTokenBalance } from '../../world/chain/wallets.ts';
import type { World } from '../../world/world.ts';
import { checkChainHeader } from './chainAndWallet.ts';

interface Holding {
  token: Token;
  units: bigint;
  chain: Chain;
}

const getUsdValue = (token: Token, units: bigint, world: World) =>
  Number(toWhole(units, token).times(getTokenPrice(token, world.clock.age())).toFixed(8));

function describeHolding({ token, units, chain }: Holding, origin: string, world: World) {
  const { contract, symbol, name, decimals, isSpam, hasLogo } = token;
  const isCoin = token.contract === getNativeCoin(chain).contract;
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
      currency_prices: chain.symbol === 'ZUR' ? {} : { USD: isSpam ? 0 : getUsdValue(token, units, world) },
    },
  };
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
        checkChainHeader(headers, query.chain_id);
        const chain = findChain(query.chain_id);
        const wallet = findWallet(params.address, world);
        const units = wallet ? getTokenBalance(wallet, chain) : 0n;
        return {
          items: [describeHolding({ token: getNativeCoin(chain), units, chain }, origin, world)],
          total: 1,
        };
      },
    }),
    route({
      method: 'GET',
      path: '/api/balances/erc20/:address',
      needs: 'token',
      query: { chain_id: text, limit: integer, offset: integer },
      answer({ params, query, headers, origin }, world) {
        checkChainHeader(headers, query.chain_id);
        const chain = findChain(query.chain_id);
        const wallet = findWallet(params.address, world);
        const holdings = getTokens(chain)
          .map((token) => ({
            token,
            chain,
            units: wallet ? getTokenBalance(wallet, chain, token.contract) : 0n,
          }))
          .filter(({ units }) => units > 0n);
        const page = holdings.slice(query.offset, query.offset + query.limit);
        return {
          items: page.map((holding) => describeHolding(holding, origin, world)),
          total: holdings.length,
        };
      },
    }),
  ],
};
