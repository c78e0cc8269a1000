import type { TransactionStatus } from '../transactionStatus';

/** One movement, as lists and its sheet show it. All texts are ready to be read. */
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
  /** Absent where the back end doesn't tell it. */
  gasPrice?: string;
}
