import { anything, optional, text } from '../../http/fields.ts';
import { Refusal } from '../../http/refusal.ts';
import { route } from '../../http/router.ts';
import { getCurrentFees, getUsedGas } from '../../world/chain/gas.ts';
import { getNativeCoin, getTokenPrice } from '../../world/chain/tokens.ts';
import { findWallet, getTokenBalance } from '../../world/chain/wallets.ts';
import { networksByCode } from '../../world/networks.ts';
import { findChainAndWallet } from './chainAndWallet.ts';

/** Fields of a transaction whose fee is estimated. `to` is absent if the transaction creates a contract. */
const transactionFields = {
  to: optional(text),
  value: text,
  data: optional(text),
  nonce: optional(anything),
};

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
      body: transactionFields,
      answer(request, world) {
        const { chain, wallet } = findChainAndWallet(request, world);
        const { to, value, data = '0x' } = request.body;
        const createsContract = to === undefined && data !== '0x';
        const hasValidReceiver = to !== undefined && isAddress(to);
        if (!createsContract && !hasValidReceiver) throw new Refusal(400, 'invalid address');
        if (readUnits(value) > getTokenBalance(wallet, chain))
          throw new Refusal(400, 'insufficient funds for transfer');
        return { estimateGas: Number(getUsedGas(data)) };
      },
    }),
    route({
      method: 'POST',
      path: '/accounts/:chain/v1/estimate-l1-fee',
      needs: 'token',
      body: transactionFields,
      answer(request, world) {
        const { chain } = findChainAndWallet(request, world);
        // Only Optimism also charges for storing the transaction on Ethereum (L1).
        if (chain.id !== '10') throw new Refusal(404, 'Not found.');
        return { l1Fee: String(21_000n * 1_000_000_000n) };
      },
    }),
    route({
      method: 'POST',
      path: '/explorer/:chain/api/v3/max-priority-fee-per-gas',
      needs: 'token',
      answer(request, world) {
        const { chain } = findChainAndWallet(request, world);
        return { 'max-priority-fee-per-gas': String(getCurrentFees(chain, world).tip) };
      },
    }),
    route({
      method: 'POST',
      path: '/explorer/:chain/api/v3/fee-history',
      needs: 'token',
      answer(request, world) {
        const { chain } = findChainAndWallet(request, world);
        const { base } = getCurrentFees(chain, world);
        return { baseFeePerGas: [(base * 9n) / 10n, (base * 11n) / 10n, base].map(String) };
      },
    }),
    route({
      method: 'POST',
      path: '/explorer/:chain/api/v3/gas-price',
      needs: 'token',
      answer(request, world) {
        const { chain } = findChainAndWallet(request, world);
        const { base, tip } = getCurrentFees(chain, world);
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
          usd: getTokenPrice(getNativeCoin(chain), world.clock.age()).toFixed(),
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
        return { [chain.symbol]: String(wallet ? getTokenBalance(wallet, chain) : 0n) };
      },
    }),
  ],
};
