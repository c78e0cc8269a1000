import { anything, optional, text } from '../../http/fields.ts';
import { Refusal } from '../../http/refusal.ts';
import { route } from '../../http/router.ts';
import { feesNow, gasFor } from '../../world/chain/gas.ts';
import { coinOf, priceOf } from '../../world/chain/tokens.ts';
import { balanceOf, findWallet } from '../../world/chain/wallets.ts';
import { networksByCode } from '../../world/networks.ts';
import { findChainAndWallet } from './chainAndWallet.ts';

/** Fields of a transaction whose fee is estimated. `to` is absent if the transaction creates a contract. */
const estimated = { to: optional(text), value: text, data: optional(text), nonce: optional(anything) };

const isAddress = (address: string) => networksByCode.get('ethereum')?.isAddress(address) ?? false;

/** Reads an amount in decimal or hexadecimal digits ("0x…"). */
export function readUnits(value: unknown): bigint {
  const digits = value === undefined || value === '' || value === '0x' ? '0' : String(value);
  if (!/^(\d+|0x[\da-f]+)$/i.test(digits)) throw new Refusal(400, `"${digits}" is no whole number.`);
  return BigInt(digits);
}

export const walletFees = {
  prefix: '/orvane',
  routes: [
    route({
      method: 'POST',
      path: '/accounts/:chain/v1/estimateGas',
      needs: 'token',
      body: estimated,
      answer(request, world) {
        const { chain, wallet } = findChainAndWallet(request, world);
        const { to, value, data = '0x' } = request.body;
        if (to === undefined ? data === '0x' : !isAddress(to)) throw new Refusal(400, 'invalid address');
        if (readUnits(value) > balanceOf(wallet, chain))
          throw new Refusal(400, 'insufficient funds for transfer');
        return { estimateGas: Number(gasFor(data)) };
      },
    }),
    route({
      method: 'POST',
      path: '/accounts/:chain/v1/estimate-l1-fee',
      needs: 'token',
      body: estimated,
      answer(request, world) {
        const { chain } = findChainAndWallet(request, world);
        if (chain.id !== '10') throw new Refusal(404, 'Not found.');
        return { l1Fee: String(21_000n * 1_000_000_000n) };
      },
    }),
    route({
      method: 'POST',
      path: '/explorer/:chain/api/v3/max-priority-fee-per-gas',
      needs: 'token',
      answer(request, world) {
        return {
          'max-priority-fee-per-gas': String(feesNow(findChainAndWallet(request, world).chain, world).tip),
        };
      },
    }),
    route({
      method: 'POST',
      path: '/explorer/:chain/api/v3/fee-history',
      needs: 'token',
      answer(request, world) {
        const { base } = feesNow(findChainAndWallet(request, world).chain, world);
        return { baseFeePerGas: [(base * 9n) / 10n, (base * 11n) / 10n, base].map(String) };
      },
    }),
    route({
      method: 'POST',
      path: '/explorer/:chain/api/v3/gas-price',
      needs: 'token',
      answer(request, world) {
        const { base, tip } = feesNow(findChainAndWallet(request, world).chain, world);
        return { 'gas-price': String(base + tip) };
      },
    }),
    route({
      method: 'POST',
      path: '/explorer/:chain/api/v3/latest-currency-price',
      needs: 'token',
      body: { address: text },
      answer(request, world) {
        const { chain } = findChainAndWallet(request, world);
        return {
          usd: priceOf(coinOf(chain), world.clock.age()).toFixed(),
          usd_timestamp: String(Math.floor(world.clock.now() / 1000)),
        };
      },
    }),
    route({
      method: 'POST',
      path: '/explorer/:chain/api/v3/balance',
      needs: 'token',
      body: { address: text },
      answer(request, world) {
        const { chain } = findChainAndWallet(request, world);
        const wallet = findWallet(request.body.address, world);
        return { [chain.symbol]: String(wallet ? balanceOf(wallet, chain) : 0n) };
      },
    }),
  ],
};
