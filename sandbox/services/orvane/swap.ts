import { flag, text } from '../../http/fields.ts';
import { Refusal } from '../../http/refusal.ts';
import { route } from '../../http/router.ts';
import { placeSwap, quoteSwap, wrapCoin } from '../../world/chain/swap.ts';
import { findToken, getTokens } from '../../world/chain/tokens.ts';
import { getAllowance } from '../../world/chain/wallets.ts';
import { findChainAndWallet, requireWalletToken } from './chainAndWallet.ts';

const orderFields = { fromTokenAddress: text, toTokenAddress: text, amount: text };

/** Accepts only the slippage that the application always sends. */
const slippage = {
  read(value: unknown) {
    if (value !== 0.5) throw new Refusal(400, { slippage: ['Must be 0.5.'] });
    return value;
  },
};

export const walletSwap = {
  prefix: '/orvane',
  routes: [
    route({
      method: 'POST',
      path: '/accounts/:chain/v1/swap/quote',
      needs: 'token',
      body: orderFields,
      answer(request, world) {
        const { chain, wallet } = findChainAndWallet(request, world);
        return { quote: quoteSwap(request.body, wallet, chain, world) };
      },
    }),
    route({
      method: 'POST',
      path: '/accounts/:chain/v1/swap/order',
      needs: 'token',
      body: { ...orderFields, orvaneSecret: text, usePermit: flag },
      answer(request, world) {
        const { chain, wallet } = requireWalletToken(request, request.body.orvaneSecret, world);
        return { createdOrder: { orderHash: placeSwap(request.body, wallet, chain, world) } };
      },
    }),
    route({
      method: 'POST',
      path: '/accounts/:chain/v1/swap/classic',
      needs: 'token',
      body: { ...orderFields, orvaneSecret: text, slippage },
      answer(request, world) {
        const { chain, wallet } = requireWalletToken(request, request.body.orvaneSecret, world);
        return { toAmount: wrapCoin(request.body, wallet, chain, world) };
      },
    }),
    route({
      method: 'GET',
      path: '/accounts/:chain/v1/swap/allowance',
      needs: 'token',
      query: { contractAddress: text },
      answer(request, world) {
        const { chain, wallet } = findChainAndWallet(request, world);
        const token = findToken(chain, request.query.contractAddress);
        if (!token) throw new Refusal(400, 'Token not supported');
        return { allowance: String(getAllowance(wallet, chain, token.contract)) };
      },
    }),
    route({
      method: 'GET',
      path: '/accounts/:chain/v1/swap/tokens',
      needs: 'token',
      answer(request, world) {
        const { chain } = findChainAndWallet(request, world);
        return {
          tokens: getTokens(chain)
            .filter(({ isSpam }) => !isSpam)
            .map(({ contract, symbol, name, decimals, hasLogo, hasPermit }) => ({
              symbol,
              name,
              address: contract,
              decimals,
              logoURI: hasLogo
                ? `${request.origin}/orvane/pictures/tokens/${symbol.toLowerCase()}.png`
                : null,
              eip2612: hasPermit,
            })),
        };
      },
    }),
  ],
};
