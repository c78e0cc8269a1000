import { milliseconds } from '../clock.ts';
import { Random } from '../random.ts';
import type { Chain } from './chains.ts';
import { createEthereumAddress, getTokens, toUnits } from './tokens.ts';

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
}

/** Creates past transactions with coins, tokens and collectibles, one every few hours, newest first. */
export function generateMovements({ address, chain, count, now }: PastOptions): ChainMovement[] {
  const random = new Random(Number.parseInt(address.slice(2, 10), 16) + Number(chain.id));
  const tokens = getTokens(chain).filter(({ isSpam }) => !isSpam);
  let at = now;
  return Array.from({ length: count }, (_, index): ChainMovement => {
    at -= milliseconds({ hours: 2 + random.below(30) });
    const isSent = random.below(3) === 0;
    const counterparty = createEthereumAddress(random.hex(40));
    const direction = isSent ? 'send' : 'receive';
    const amount = `${random.below(40)}.${1 + random.below(98)}`;
    const commonFields = {
      hash: `0x${random.hex(64)}`,
      from: isSent ? address : counterparty,
      to: isSent ? counterparty : address,
      gasPrice: BigInt(chain.baseFee + chain.tip) * GWEI,
      at,
      isPending: false,
    };
    const token = tokens[random.below(Math.min(tokens.length, 5))];
    const isEven = index % 2 === 0;
    const isCollectible = index % 7 === 4;
    if (isCollectible) {
      const transfer = { type: 'NFT Transfer', direction, value: 1n, symbol: 'HILLS', decimals: 0 } as const;
      return {
        ...commonFields,
        value: 0n,
        interaction: 'transferFrom(address,address,uint256)',
        // For some transfers of collectibles, the wallet's back end returns only the method and no token.
        tokens: isEven ? [] : [transfer],
      };
    }
    if (isEven && token) {
      const { symbol, decimals } = token;
      return {
        ...commonFields,
        value: 0n,
        interaction: 'transfer(address,uint256)',
        tokens: [{ type: 'ERC20 Transfer', direction, value: toUnits(amount, token), symbol, decimals }],
      };
    }
    return {
      ...commonFields,
      value: BigInt(1 + random.below(900)) * 10n ** 15n,
      interaction: direction,
      tokens: [],
    };
  });
}
