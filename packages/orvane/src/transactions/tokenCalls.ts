import { decodeFunctionData, encodeFunctionData, parseAbi } from 'viem/utils';

type Hex = `0x${string}`;

/** What the wallet asks of token contracts. */
const abi = parseAbi([
  'function transfer(address to, uint256 amount) returns (bool)',
  'function approve(address spender, uint256 amount) returns (bool)',
]);

/** Contracts count up to so many smallest units. */
const MOST = BigInt(`0x${'f'.repeat(64)}`);
export const isEncodable = (units: string): boolean => BigInt(units) <= MOST;

/** Moves tokens to somebody: `amount` in smallest units. */
export const encodeTransfer = (to: string, amount: string): string =>
  encodeFunctionData({ abi, functionName: 'transfer', args: [to as Hex, BigInt(amount)] });

/** Lets somebody take tokens. */
export const encodeApprove = (spender: string, amount: string): string =>
  encodeFunctionData({ abi, functionName: 'approve', args: [spender as Hex, BigInt(amount)] });

/** A token's call, read back; nothing when it is none that we know. */
export function decodeTokenCall(data: string): { name: string; address: string; amount: string } | undefined {
  try {
    const { functionName, args } = decodeFunctionData({ abi, data: data as Hex });
    const [address, amount] = args;
    return { name: functionName, address, amount: String(amount) };
  } catch {
    return undefined;
  }
}
