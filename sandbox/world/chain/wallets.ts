import { createECDH } from 'node:crypto';
import { keccak_256 } from '@noble/hashes/sha3.js';
import { hex } from '@scure/base';
import { Refusal } from '../../http/refusal.ts';
import type { Customer } from '../customers.ts';
import { Random } from '../random.ts';
import { createCustomerState } from '../state.ts';
import type { World } from '../world.ts';
import { type Chain, chains, NATIVE } from './chains.ts';
import { type ChainMovement, generateMovements } from './movements.ts';
import {
  createEthereumAddress,
  createNamedHash,
  getNativeCoin,
  getTokens,
  isSameAddress,
  toUnits,
} from './tokens.ts';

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

const getPrivateKey = (email: string) => createNamedHash(`wallet of ${email}`) as `0x${string}`;

/** Returns the Ethereum address of a key: the last 20 bytes of the hash of its public key. */
function deriveAddress(privateKey: string): string {
  const curve = createECDH('secp256k1');
  curve.setPrivateKey(privateKey.slice(2), 'hex');
  // The first byte only names the format of the public key.
  const publicKey = Uint8Array.from(curve.getPublicKey().subarray(1));
  return createEthereumAddress(hex.encode(keccak_256(publicKey).slice(12)));
}

/**
 * Initial balances, by chain and symbol, of the customers who have a wallet from the start. All others have
 * to open one.
 */
const seeds: Record<string, Record<string, Record<string, string>>> = {
  'argentina@zelto.test': {
    '1': {
      ETH: '1.25',
      USDC: '1250',
      'bridged USDC': '20',
      DAI: '320',
      UNI: '48',
      LINK: '3.5',
    },
    '137': { MATIC: '412.5', USDT: '58', WMATIC: '12' },
    '56': { BNB: '0.8', USDC: '95' },
    '42161': { ETH: '0.2', USDC: '310' },
    '10': { ETH: '0.05' },
    '274': { ZUR: '15000' },
    '80001': { MATIC: '5' },
  },
  // On Ethereum, `createHoldings` adds 45 tokens, but no coin for paying fees.
  'brasil@zelto.test': { '1': {}, '137': { MATIC: '100', GIFT: '100000' } },
};

/** The customer with the most tokens and transactions. */
const collector = 'brasil@zelto.test';

const getTokenKey = (chain: Chain, contract: string) => `${chain.id}:${contract.toLowerCase()}`;

function createHoldings(email: string): Map<string, bigint> {
  const holdings = new Map<string, bigint>();
  for (const chain of chains) {
    const amountsBySymbol = seeds[email]?.[chain.id] ?? {};
    for (const token of [getNativeCoin(chain), ...getTokens(chain)]) {
      const amount = amountsBySymbol[token.isBridged ? `bridged ${token.symbol}` : token.symbol];
      if (amount) holdings.set(getTokenKey(chain, token.contract), toUnits(amount, token));
    }
  }
  const [ethereum] = chains;
  if (email !== collector || !ethereum) return holdings;
  for (const [index, token] of getTokens(ethereum).slice(0, 45).entries()) {
    const amount = `${(index * 7) % 23}.${index + 11}`;
    holdings.set(getTokenKey(ethereum, token.contract), toUnits(amount, token));
  }
  return holdings;
}

export const getWallet = createCustomerState((owner): Wallet => {
  const { email } = owner;
  const privateKey = getPrivateKey(email);
  const random = new Random(Number.parseInt(privateKey.slice(2, 10), 16));
  return {
    owner,
    privateKey,
    address: deriveAddress(privateKey),
    secret: random.hex(48),
    isOpen: email in seeds,
    holdings: createHoldings(email),
    allowances: new Map(),
    movements: new Map(),
  };
});

/** Returns the open wallet with this address, whichever customer owns it. */
export function findWallet(address: string, world: World): Wallet | undefined {
  const owner = world.customers.findBy(({ email }) => isSameAddress(getWalletAddress(email), address));
  if (!owner) return undefined;
  const wallet = getWallet(owner, world);
  return wallet.isOpen ? wallet : undefined;
}

const addressesByEmail = new Map<string, string>();

export function getWalletAddress(email: string): string {
  const address = addressesByEmail.get(email) ?? deriveAddress(getPrivateKey(email));
  addressesByEmail.set(email, address);
  return address;
}

export const getTokenBalance = (wallet: Wallet, chain: Chain, contract = NATIVE): bigint =>
  wallet.holdings.get(getTokenKey(chain, contract)) ?? 0n;

/** Adds `units` to a balance, or subtracts them if they are negative. Throws if the balance is too low. */
export function changeBalance(wallet: Wallet, chain: Chain, contract: string, units: bigint): void {
  const newBalance = getTokenBalance(wallet, chain, contract) + units;
  if (newBalance < 0n) throw new Refusal(400, 'Insufficient funds or allowance');
  wallet.holdings.set(getTokenKey(chain, contract), newBalance);
}

export const getAllowance = (wallet: Wallet, chain: Chain, contract: string): bigint =>
  wallet.allowances.get(getTokenKey(chain, contract)) ?? 0n;

export function setAllowance(wallet: Wallet, chain: Chain, contract: string, units: bigint): void {
  wallet.allowances.set(getTokenKey(chain, contract), units);
}

/** Returns the transactions of a wallet on a chain, newest first. */
export function getChainMovements(wallet: Wallet, chain: Chain, world: World): ChainMovement[] {
  const { movements, address, owner } = wallet;
  const chainMovements = movements.get(chain.id) ?? createPastMovements(owner.email, address, chain, world);
  movements.set(chain.id, chainMovements);
  return chainMovements;
}

function createPastMovements(email: string, address: string, chain: Chain, world: World): ChainMovement[] {
  if (!seeds[email]?.[chain.id]) return [];
  const count = email === collector && chain.id === '1' ? 2000 : 23;
  const holdings = createHoldings(email);
  const getBalance = (contract: string) => holdings.get(getTokenKey(chain, contract)) ?? 0n;
  return generateMovements({ address, chain, count, now: world.clock.now(), getBalance });
}
