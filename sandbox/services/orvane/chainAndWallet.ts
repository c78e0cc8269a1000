import type { IncomingHttpHeaders } from 'node:http';
import { Refusal } from '../../http/refusal.ts';
import { type Chain, findChain } from '../../world/chain/chains.ts';
import { getWallet, type Wallet } from '../../world/chain/wallets.ts';
import type { Customer } from '../../world/customers.ts';
import type { World } from '../../world/world.ts';

interface WalletRequest {
  headers: IncomingHttpHeaders;
  customer: Customer;
  params: { chain: string };
}

/** Throws if the header names another chain than the request. */
export function checkChainHeader(headers: IncomingHttpHeaders, chainId: string): void {
  const headerChainId = headers['x-orvane-chain-id'];
  if (headerChainId !== chainId)
    throw new Refusal(400, `X-Orvane-Chain-Id is "${headerChainId ?? ''}" in a request for ${chainId}.`);
}

/** Returns the chain from the path and the customer's wallet. Throws if the header names another chain. */
export function findChainAndWallet(
  { headers, customer, params }: WalletRequest,
  world: World,
): { chain: Chain; wallet: Wallet } {
  const chain = findChain(params.chain);
  checkChainHeader(headers, chain.id);
  return { chain, wallet: getWallet(customer, world) };
}

/** Like `findChainAndWallet`, but also requires the wallet token, without which the keys can't be used. */
export function requireWalletToken(request: WalletRequest, walletToken: unknown, world: World) {
  const { chain, wallet } = findChainAndWallet(request, world);
  if (!wallet.isOpen || walletToken !== wallet.secret) throw new Refusal(403, 'Wrong wallet token.');
  return { chain, wallet };
}
