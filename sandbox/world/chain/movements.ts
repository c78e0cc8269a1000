import { milliseconds } from '../clock.ts';
import { Random } from '../random.ts';
import type { Chain } from './chains.ts';
import { createEthereumAddress, getNativeCoin, getTokens, toUnits } from './tokens.ts';

export interface TokenTransfer {
  type: 'ERC20 Transfer' | 'NFT Transfer';
  direction: 'send' | 'receive';
  value: bigint;
  symbol: string;
  decimals: number;
}

export interface ChainMovement {
  hash: string;
  from: string;
  to: string;
  /** In the smallest unit of the chain's own coin. */
  value: bigint;
  gasPrice: bigint;
  at: number;
  isPending: boolean;
  /** "send" and "receive" for the coin itself, else the signature or the id of the method called. */
  interaction: string;
  tokens: TokenTransfer[];
}

export const GWEI = 10n ** 9n;

interface PastOptions {
  address: string;
  chain: Chain;
  count: number;
  now: number;
  /** Returns what the wallet holds now. */
  getBalance: (contract: string) => bigint;
}

/** Creates past transactions with coins, tokens and collectibles, one every few hours, newest first. */
export function generateMovements({ address, chain, count, now, getBalance }: PastOptions): ChainMovement[] {
  const random = new Random(Number.parseInt(address.slice(2, 10), 16) + Number(chain.id));
  const coin = getNativeCoin(chain);
  const tokens = getTokens(chain).filter(({ isSpam }) => !isSpam);
  /** What the wallet held before the transactions created so far. */
  const earlierBalances = new Map<string, bigint>();
  let at = now;
  return Array.from({ length: count }, (_, index): ChainMovement => {
    at -= milliseconds({ hours: 2 + random.below(30) });
    const isEven = index % 2 === 0;
    const isCollectible = index % 7 === 4;
    const token = (isEven && tokens[random.below(Math.min(tokens.length, 5))]) || coin;
    const { contract, symbol, decimals } = token;
    const balance = earlierBalances.get(contract) ?? getBalance(contract);
    // Nothing can have arrived of what the wallet didn't hold afterwards.
    const isSent = isCollectible ? isEven : balance === 0n || random.below(3) === 0;
    const counterparty = createEthereumAddress(random.hex(40));
    const direction = isSent ? 'send' : 'receive';
    const commonFields = {
      hash: `0x${random.hex(64)}`,
      from: isSent ? address : counterparty,
      to: isSent ? counterparty : address,
      gasPrice: BigInt(chain.baseFee + chain.tip) * GWEI,
      at,
      isPending: false,
    };
    if (isCollectible) {
      const transfer = { type: 'NFT Transfer', direction, value: 1n, symbol: 'HILLS', decimals: 0 } as const;
      return {
        ...commonFields,
        value: 0n,
        interaction: 'transferFrom(address,address,uint256)',
        // For collectibles that were sent, the wallet's back end returns only the method and no token.
        tokens: isSent ? [] : [transfer],
      };
    }
    const amount = token === coin ? `0.${1 + random.below(98)}` : `${1 + random.below(40)}`;
    const units = toUnits(amount, token);
    const value = isSent || units < balance ? units : balance;
    earlierBalances.set(contract, isSent ? balance + value : balance - value);
    if (token === coin) return { ...commonFields, value, interaction: direction, tokens: [] };
    return {
      ...commonFields,
      value: 0n,
      interaction: 'transfer(address,uint256)',
      tokens: [{ type: 'ERC20 Transfer', direction, value, symbol, decimals }],
    };
  });
}
