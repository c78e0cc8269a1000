import { getBalanceTokenFormatted } from '../core/amounts';
import type { OrvaneNetwork } from '../core/networks';
import { balanceParse, cleanName, formatNumber, getDateFormatted } from '../ui/formats';
import type { HistoryRow } from '../ui/movement/HistoryRow';
import { pendingStatus, statusTsxFormater, TRANSACTIONS_STATUS } from '../ui/transactionStatus';

/** A transaction as the back end tells it. Amounts are in smallest units. */
export interface AccountTransaction {
  hash: string;
  from: string;
  to?: string | null;
  value?: string;
  gasPrice?: string;
  /** Seconds since 1970. */
  timestamp: string | number;
  /** "pending" until it stands in a block. */
  status: string;
  /** A word for the direction, or the method that was called. */
  interaction?: string;
  tokenTransfers?: {
    type: string;
    direction?: string;
    value: string;
    tokenDecimal?: string;
    tokenSymbol?: string;
  }[];
}

const NFT_METHOD = 'transferFrom(address,address,uint256)';

type Context = Pick<OrvaneNetwork, 'symbol' | 'decimals'>;

/** The whole amount, and one with fewer digits for lists. */
function describeUnits(number: string | undefined, decimals: string | number | undefined) {
  const amount = balanceParse({ number, decimals });
  if (amount === '-') return { amount };
  return { amount, short: formatNumber(getBalanceTokenFormatted(number ?? 0, Number(decimals))) };
}

function describeAmount(transaction: AccountTransaction, network: Context): HistoryRow['balance'] {
  const [transfer] = transaction.tokenTransfers ?? [];
  if (transfer?.type !== 'ERC20 Transfer')
    return { ...describeUnits(transaction.value ?? '0', network.decimals), currency: network.symbol };
  // Without a name nobody knows of what it is an amount.
  const currency = cleanName(transfer.tokenSymbol);
  return currency
    ? { ...describeUnits(transfer.value, transfer.tokenDecimal), currency }
    : { amount: '-', currency };
}

const isCollectible = ({ tokenTransfers = [], interaction }: AccountTransaction) =>
  tokenTransfers[0]?.type === 'NFT Transfer' ||
  (tokenTransfers[0]?.type !== 'ERC20 Transfer' && interaction === NFT_METHOD);

/** One line of the history, as the owner of `address` sees it. */
export function adaptTransaction(
  transaction: AccountTransaction,
  network: Context,
  address?: string,
): HistoryRow {
  const { hash, from, to, timestamp, status, interaction, gasPrice, tokenTransfers = [] } = transaction;
  const shared = {
    from,
    to,
    tsxHash: hash,
    date: getDateFormatted(timestamp, true),
    gasPrice: {
      price: balanceParse({ number: gasPrice, decimals: network.decimals, isGas: true }),
      gasSymbol: 'GWEI',
    },
  };
  if (isCollectible(transaction)) {
    const traded = { name: TRANSACTIONS_STATUS.TRADED, state: 'traded' } as const;
    return {
      ...shared,
      balance: { amount: 'NFT', currency: '' },
      status: status === 'pending' ? pendingStatus : traded,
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

/** What is under way comes first. While it gets into a block it can be told as both: then the block is right. */
export function mergeHistory(
  pending: readonly AccountTransaction[],
  mined: readonly AccountTransaction[],
): AccountTransaction[] {
  const done = new Set(mined.map(({ hash }) => hash));
  return [...pending.filter(({ hash }) => !done.has(hash)), ...mined];
}
