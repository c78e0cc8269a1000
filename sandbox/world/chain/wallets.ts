import { createECDH } from 'node:crypto';
import { keccak_256 } from '@noble/hashes/sha3.js';
import { hex } from '@scure/base';
import { Refusal } from '../../http/refusal.ts';
import { type Customer, customerSeeds } from '../customers.ts';
import { Random } from '../random.ts';
import { createCustomerState } from '../state.ts';
import type { World } from '../world.ts';
import { type Chain, chains, NATIVE } from './chains.ts';
import { type ChainMovement, writePast } from './movements.ts';
import { addressFrom, coinOf, hashNamed, sameAddress, tokensOf, toUnits } from './tokens.ts';

export interface Wallet {
  owner: Customer;
  address: string;
  /** Never leaves the back end. */
  privateKey: `0x${string}`;
  /** Required for signing. The authentication service returns it in exchange for the password. */
  secret: string;
  isOpen: boolean;
  holdings: Map<string, bigint>;
  allowances: Map<string, bigint>;
  /** By chain, the newest first. */
  movements: Map<string, ChainMovement[]>;
}

const keyOf = (email: string) => hashNamed(`wallet of ${email}`) as `0x${string}`;

function addressOfKey(privateKey: string): string {
  const curve = createECDH('secp256k1');
  curve.setPrivateKey(privateKey.slice(2), 'hex');
  return addressFrom(hex.encode(keccak_256(Uint8Array.from(curve.getPublicKey().subarray(1))).slice(12)));
}

/**
 * Initial balances, by chain and symbol, of the customers who have a wallet from the start. All others have
 * to open one.
 */
const seeds: Record<string, Record<string, Record<string, string>>> = {
  'argentina@zelto.test': {
    '1': {
      ETH: '1.234567890123456789',
      USDC: '1234.5',
      'bridged USDC': '20',
      DAI: '320.75',
      UNI: '48',
      LINK: '3.5',
      GIFT: '100000',
    },
    '137': { MATIC: '412.337', USDT: '58.2', WMATIC: '12' },
    '56': { BNB: '0.84', USDC: '95' },
    '42161': { ETH: '0.2051', USDC: '310.004' },
    '10': { ETH: '0.05' },
    '274': { ZUR: '15000' },
    '80001': { MATIC: '5' },
  },
  // On Ethereum, `createHoldings` adds 45 tokens, but no coin for paying fees.
  'brasil@zelto.test': { '1': {}, '137': { MATIC: '100' } },
};
const collector = 'brasil@zelto.test';

const tokenKey = (chain: Chain, contract: string) => `${chain.id}:${contract.toLowerCase()}`;

function createHoldings(email: string): Map<string, bigint> {
  const holdings = new Map<string, bigint>();
  for (const chain of chains) {
    const amounts = seeds[email]?.[chain.id] ?? {};
    for (const token of [coinOf(chain), ...tokensOf(chain)]) {
      const amount = amounts[token.isBridged ? `bridged ${token.symbol}` : token.symbol];
      if (amount) holdings.set(tokenKey(chain, token.contract), toUnits(amount, token));
    }
  }
  if (email === collector) {
    const [ethereum] = chains;
    if (ethereum)
      for (const [index, token] of tokensOf(ethereum).slice(0, 45).entries())
        holdings.set(tokenKey(ethereum, token.contract), toUnits(`${(index * 7) % 23}.${index + 11}`, token));
  }
  return holdings;
}

export const walletOf = createCustomerState((owner): Wallet => {
  const { email } = owner;
  const privateKey = keyOf(email);
  const random = new Random(Number.parseInt(privateKey.slice(2, 10), 16));
  return {
    owner,
    privateKey,
    address: addressOfKey(privateKey),
    secret: random.hex(48),
    isOpen: email in seeds,
    holdings: createHoldings(email),
    allowances: new Map(),
    movements: new Map(),
  };
});

/** Returns the open wallet with this address, whichever customer owns it. */
export function findWallet(address: string, world: World): Wallet | undefined {
  const seed = customerSeeds.find(({ email }) => sameAddress(addressOfEmail(email), address));
  const owner = seed && world.customers.find(seed.email);
  const wallet = owner && walletOf(owner, world);
  return wallet?.isOpen ? wallet : undefined;
}

const addressesByEmail = new Map<string, string>();

export function addressOfEmail(email: string): string {
  const address = addressesByEmail.get(email) ?? addressOfKey(keyOf(email));
  addressesByEmail.set(email, address);
  return address;
}

export const balanceOf = (wallet: Wallet, chain: Chain, contract = NATIVE): bigint =>
  wallet.holdings.get(tokenKey(chain, contract)) ?? 0n;

/** Adds `units` to a balance, or subtracts them if they are negative. Throws if the balance is too low. */
export function change(wallet: Wallet, chain: Chain, contract: string, units: bigint): void {
  const after = balanceOf(wallet, chain, contract) + units;
  if (after < 0n) throw new Refusal(400, 'Insufficient funds or allowance');
  wallet.holdings.set(tokenKey(chain, contract), after);
}

export const allowanceOf = (wallet: Wallet, chain: Chain, contract: string): bigint =>
  wallet.allowances.get(tokenKey(chain, contract)) ?? 0n;

export function allow(wallet: Wallet, chain: Chain, contract: string, units: bigint): void {
  wallet.allowances.set(tokenKey(chain, contract), units);
}

/** Returns the transactions of a wallet on a chain, newest first. */
export function movementsOf(wallet: Wallet, chain: Chain, world: World): ChainMovement[] {
  const { movements, address, owner } = wallet;
  const found = movements.get(chain.id) ?? createPast(owner.email, address, chain, world);
  movements.set(chain.id, found);
  return found;
}

function createPast(email: string, address: string, chain: Chain, world: World): ChainMovement[] {
  if (!seeds[email]?.[chain.id]) return [];
  const count = email === collector && chain.id === '1' ? 2000 : 23;
  return writePast({ address, chain, count, now: world.clock.now() });
}
