import { decodeFunctionData, encodeFunctionData, parseAbi } from 'viem/utils';

type Hex = `0x${string}`;

/**
 * The functions of token contracts that move tokens or allow others to take them. The wallet calls them for
 * the customer or at the request of a site.
 */
const abi = parseAbi([
  'function transfer(address to, uint256 amount) returns (bool)',
  'function approve(address spender, uint256 amount) returns (bool)',
  'function increaseAllowance(address spender, uint256 addedAmount) returns (bool)',
  'function transferFrom(address from, address to, uint256 amount) returns (bool)',
  'function safeTransferFrom(address from, address to, uint256 tokenId)',
  'function safeTransferFrom(address from, address to, uint256 tokenId, bytes data)',
  'function setApprovalForAll(address operator, bool isApproved)',
]);

/** The largest number that a contract can hold. */
const MAX_UINT256 = BigInt(`0x${'f'.repeat(64)}`);
export const isEncodable = (units: string): boolean => BigInt(units) <= MAX_UINT256;

/** Returns the call data that sends tokens to `to`. `amount` is in smallest units. */
export const encodeTransfer = (to: string, amount: string): string =>
  encodeFunctionData({ abi, functionName: 'transfer', args: [to as Hex, BigInt(amount)] });

/** Returns the call data that lets `spender` take up to `amount`, in smallest units. */
export const encodeApprove = (spender: string, amount: string): string =>
  encodeFunctionData({ abi, functionName: 'approve', args: [spender as Hex, BigInt(amount)] });

/** A call of a token contract. `address` receives the tokens or the permission to take them. */
export type TokenCall =
  | { name: 'transfer' | 'approve' | 'increaseAllowance'; address: string; amount: string }
  /** Moves tokens that belong to `from`. For a collectible `amount` is its token id. */
  | { name: 'transferFrom' | 'safeTransferFrom'; from: string; address: string; amount: string }
  /**
   * Allows `address` to take all the customer's collectibles of the contract, including future ones, or
   * revokes that permission.
   */
  | { name: 'setApprovalForAll'; address: string; isApproved: boolean };

/** Decodes a call of a token contract as the contract would. Undefined if the function isn't known. */
export function decodeTokenCall(data: string): TokenCall | undefined {
  try {
    // A site may write the hexadecimal digits in capitals, which mean the same to the contract.
    const { functionName: name, args } = decodeFunctionData({ abi, data: data.toLowerCase() as Hex });
    switch (name) {
      case 'setApprovalForAll':
        return { name, address: args[0], isApproved: args[1] };
      case 'transferFrom':
      case 'safeTransferFrom':
        return { name, from: args[0], address: args[1], amount: String(args[2]) };
      default:
        return { name, address: args[0], amount: String(args[1]) };
    }
  } catch {
    return undefined;
  }
}
