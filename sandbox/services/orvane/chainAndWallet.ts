import type { IncomingHttpHeaders } from 'node:http';
import { Refusal } from '../../http/refusal.ts';
import { type Chain, findChain } from '../../world/chain/chains.ts';
import { type Wallet, walletOf } from '../../world/chain/wallets.ts';
import type { Customer } from '../../world/customers.ts';
import type { World } from '../../world/world.ts';

interface Caller {
  headers: IncomingHttpHeaders;
  customer: Customer;
}

/** Returns the chain from the path and the customer's wallet. Throws if the header names another chain. */
export function findChainAndWallet(
  { headers, customer, params }: Caller & { params: { chain: string } },
  world: World,
): { chain: Chain; wallet: Wallet } {
  const chain = findChain(params.chain);
  const named = headers['x-orvane-chain-id'];
  if (named !== chain.id)
    throw new Refusal(400, `X-Orvane-Chain-Id is "${named ?? ''}" in a request for ${chain.id}.`);
  return { chain, wallet: walletOf(customer, world) };
}

/** Like `findChainAndWallet`, but also requires the wallet token, without which the keys can't be used. */
export function requireWalletToken(
  caller: Parameters<typeof findChainAndWallet>[0],
  secret: unknown,
  world: World,
) {
  const entered = findChainAndWallet(caller, world);
  if (!entered.wallet.isOpen || secret !== entered.wallet.secret)
    throw new Refusal(403, 'Wrong wallet token.');
  return entered;
}
