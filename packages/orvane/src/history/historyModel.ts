import { getBalanceTokenFormatted } from '../core/amounts';
import { isSameAddress } from '../core/isSameAddress';
import type { OrvaneNetwork } from '../core/networks';
import { amount, type InferShape, list, places, record, text } from '../core/shapes';
import { balanceParse, cleanSymbol, formatNumber, generateEllipsis, getDateFormatted } from '../ui/formats';
import type { HistoryRow } from '../ui/movement/HistoryRow';
import { getUnfinishedStatus, statusTsxFormater, TRANSACTIONS_STATUS } from '../ui/transactionStatus';

/** A transaction as the back end returns it. Amounts are in smallest units. */
export const accountTransaction = record(
  { hash: text, from: text },
  {
    to: text,
    value: amount,
    gasPrice: amount,
    /** Seconds since 1970. */
    timestamp: text,
    status: text,
    /** The direction, as in "send", or the method that was called. */
    interaction: text,
    tokenTransfers: list(
      record({ type: text }, { direction: text, value: amount, tokenDecimal: places, tokenSymbol: text }),
    ),
  },
);
export type AccountTransaction = InferShape<typeof accountTransaction>;

const NFT_METHOD = 'transferFrom(address,address,uint256)';

type NetworkCoin = Pick<OrvaneNetwork, 'symbol' | 'decimals'>;

/** Returns the amount with all its digits and, for lists, a shorter form. */
function describeUnits(
  number: string | undefined,
  decimals: string | number | undefined,
  code: string,
): HistoryRow['balance'] {
  const amount = balanceParse({ number, decimals, code });
  // "-" and "<0.00001" aren't shortened any further.
  if (/^[-<]/.test(amount)) return { amount };
  return { amount, short: formatNumber(getBalanceTokenFormatted(number ?? 0, Number(decimals)), { code }) };
}

function describeAmount(transaction: AccountTransaction, network: NetworkCoin): HistoryRow['balance'] {
  const [transfer] = transaction.tokenTransfers ?? [];
  if (transfer?.type !== 'ERC20 Transfer')
    return describeUnits(transaction.value ?? '0', network.decimals, network.symbol);
  // Without the token's symbol an amount means nothing.
  const code = cleanSymbol(transfer.tokenSymbol);
  // A string, because `balanceParse` treats the number 0 as a missing value.
  const decimals = transfer.tokenDecimal?.toString();
  return code ? describeUnits(transfer.value, decimals, code) : { amount: '-' };
}

const isCollectible = ({ tokenTransfers = [], interaction }: AccountTransaction) =>
  tokenTransfers[0]?.type === 'NFT Transfer' ||
  (tokenTransfers[0]?.type !== 'ERC20 Transfer' && interaction === NFT_METHOD);

/** Returns the history row of a transaction, as the owner of `address` sees it. */
export function adaptTransaction(
  transaction: AccountTransaction,
  network: NetworkCoin,
  address?: string,
): HistoryRow {
  const { hash, from, to, timestamp, status, interaction, gasPrice, tokenTransfers = [] } = transaction;
  const shared = {
    from,
    to,
    tsxHash: hash,
    date: getDateFormatted(timestamp, true),
    gasPrice: balanceParse({ number: gasPrice, decimals: network.decimals, isGas: true, code: 'GWEI' }),
  };
  if (isCollectible(transaction)) {
    const traded = { name: TRANSACTIONS_STATUS.TRADED, state: 'traded' } as const;
    return {
      ...shared,
      balance: { amount: 'NFT' },
      status: { ...traded, ...getUnfinishedStatus(status), direction: traded.state },
    };
  }
  return {
    ...shared,
    balance: describeAmount(transaction, network),
    status: statusTsxFormater({
      interactionTsx: tokenTransfers[0]?.direction ?? interaction,
      addressFrom: from,
      addressTo: to,
      userAddress: address,
      statusTsx: status,
    }),
  };
}

/**
 * Sets the status of an entry from the list of mined transactions to "mined", unless it is "pending" or a
 * failure. Otherwise an unknown status would be shown as pending.
 */
export function markAsMined(transaction: AccountTransaction): AccountTransaction {
  const isPending = transaction.status === 'pending';
  const isFailed = getUnfinishedStatus(transaction.status)?.state === 'failed';
  return isPending || isFailed ? transaction : { ...transaction, status: 'mined' };
}

/**
 * Whether a transaction is treated as address poisoning: a transfer of 0 that a stranger has started. Such
 * transfers use an address that resembles one the customer knows, and would look in the history as if the
 * customer had sent or received something.
 */
export function isAddressPoisoning(
  { from, to, value, tokenTransfers }: AccountTransaction,
  address: string,
): boolean {
  const [transfer] = tokenTransfers ?? [];
  const isSentByCustomer = isSameAddress(from, address);
  const isNftTransfer = transfer !== undefined && transfer.type !== 'ERC20 Transfer';
  if (isSentByCustomer || isNftTransfer) return false;
  if (transfer) return Number(transfer.value) === 0;
  return isSameAddress(to, address) && Number(value ?? 0) === 0;
}

const truncateAddress = (address: string) =>
  generateEllipsis({ text: address.toLowerCase(), to: 4, from: 3 });

/**
 * Whether the transactions contain another address that looks the same as this one once both are shortened.
 */
export function hasLookalike(address: string, movements: readonly AccountTransaction[]): boolean {
  const truncatedAddress = truncateAddress(address);
  const historyAddresses = movements.flatMap(({ from, to }) => (to ? [from, to] : [from]));
  return historyAddresses.some(
    (historyAddress) =>
      !isSameAddress(historyAddress, address) && truncateAddress(historyAddress) === truncatedAddress,
  );
}

/**
 * Joins both lists, pending transactions first. A transaction that has just been mined may be in both; only
 * its mined entry is kept then.
 */
export function mergeHistory(
  pending: readonly AccountTransaction[],
  mined: readonly AccountTransaction[],
): AccountTransaction[] {
  const minedHashes = new Set(mined.map(({ hash }) => hash));
  return [...pending.filter(({ hash }) => !minedHashes.has(hash)), ...mined];
}
