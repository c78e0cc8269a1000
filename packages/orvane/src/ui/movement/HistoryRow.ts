import type { TransactionStatus } from '../transactionStatus';

/** A transaction as the history and its bottom sheet show it. Amounts and dates are formatted for display. */
export interface HistoryRow {
  balance: {
    /** With its currency. "NFT" for a collectible, "-" when it isn't known. */
    amount: string;
    /** For lists, with fewer digits. */
    short?: string;
  };
  date: { day: string; time: string };
  status: TransactionStatus;
  from: string;
  to?: string | null;
  tsxHash: string;
  /** Undefined in the history of a collectible, for which the back end provides none. */
  gasPrice?: string;
}
