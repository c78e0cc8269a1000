import { flag, integer } from '../../http/fields.ts';
import { route } from '../../http/router.ts';
import type { Chain } from '../../world/chain/chains.ts';
import type { ChainMovement } from '../../world/chain/movements.ts';
import { getChainMovements } from '../../world/chain/wallets.ts';
import type { World } from '../../world/world.ts';
import { findChainAndWallet } from './chainAndWallet.ts';

const FIRST_BLOCK = 20_000_000;

/**
 * Returns the number of the newest block at a moment. At the creation of the world it is `FIRST_BLOCK`, before
 * that it is lower.
 */
const getBlockNumber = (moment: number, { secondsPerBlock }: Chain, world: World) =>
  FIRST_BLOCK + Math.floor(world.clock.age(moment) / 1000 / secondsPerBlock);

function describeMovement({ at, isPending, tokens, value, gasPrice, ...movement }: ChainMovement) {
  return {
    ...movement,
    value: String(value),
    gasPrice: String(gasPrice),
    timestamp: String(Math.floor(at / 1000)),
    status: isPending ? 'pending' : 'mined',
    tokenTransfers: tokens.map(({ type, direction, value: units, symbol, decimals }) => ({
      type,
      direction,
      value: String(units),
      tokenDecimal: String(decimals),
      tokenSymbol: symbol,
    })),
  };
}

export const walletHistory = {
  prefix: '/orvane',
  routes: [
    route({
      method: 'POST',
      path: '/explorer/:chain/api/v3/latest-block',
      needs: 'token',
      answer(request, world) {
        const { chain } = findChainAndWallet(request, world);
        return { number: getBlockNumber(world.clock.now(), chain, world) };
      },
    }),
    route({
      method: 'POST',
      path: '/accounts/:chain/v1/transactions',
      needs: 'token',
      body: { toBlock: integer, offset: integer, limit: integer, useDatabase: flag },
      answer(request, world) {
        const { chain, wallet } = findChainAndWallet(request, world);
        const { toBlock, offset, limit } = request.body;
        return getChainMovements(wallet, chain, world)
          .filter(({ isPending, at }) => !isPending && getBlockNumber(at, chain, world) <= toBlock)
          .slice(offset, offset + limit)
          .map(describeMovement);
      },
    }),
    route({
      method: 'GET',
      path: '/accounts/:chain/v1/pendingTransactions',
      needs: 'token',
      answer(request, world) {
        const { chain, wallet } = findChainAndWallet(request, world);
        return getChainMovements(wallet, chain, world)
          .filter(({ isPending }) => isPending)
          .map(describeMovement);
      },
    }),
  ],
};
