import { operations } from '@/lib/core/transactions';
import { colors } from './colors';
import { withDefault } from './lookup';

export const transactionTypes = {
  TXN_TYPE_BUY: 'BUY',
  TXN_TYPE_SELL: 'SELL',
  TXN_TYPE_RECEIVE: 'RECEIVE',
  TXN_TYPE_SEND: 'SEND',
  TXN_TYPE_DEPOSIT: 'DEPOSIT',
  TXN_TYPE_WITHDRAWAL: 'WITHDRAWAL',
  TXN_TYPE_LOAN_PAY: 'LOAN_PAY',
  TXN_TYPE_REFILL: 'REFILL',
  TXN_TYPE_SWAP: 'SWAP',
  TXN_TYPE_PAY: 'PAY',
  TXN_TYPE_DEFI: 'DEFI',
  TRANSACTIONS_FILTER: ['BUY', 'SELL', 'DEPOSIT', 'WITHDRAWAL', 'SEND', 'RECEIVE', 'PAY'],
  TXN_CLASS_BALANCE: 'BALANCE',
} as const;

export const transactionStatuses = {
  TXN_STATUS_COMPLETED: 'COM',
  TXN_STATUS_PENDING: 'PEN',
  TXN_STATUS_PROCESSING: 'PRO',
  TXN_STATUS_WAITING: 'WTG',
  TXN_STATUS_WAITING_RECEIPT: 'WTR',
  TXN_STATUS_PARTIALLY_PAID: 'PAP',
  TXN_STATUS_HOLD: 'HOLD',
  TXN_STATUS_CANCEL: 'CAN',
  TXN_STATUS_ERROR: 'ERR',
  TXN_STATUS_EXPIRED: 'EXP',
  TXN_STATUS_REJECTED: 'REJ',
  TXN_STATUS_SUSPENDED: 'SUS',
  /** Statuses in which sending money is treated as successful. */
  CONGRATS_STATUS_SEND: ['PRO', 'PEN', 'COM'],
  MP_TRANSACTION: ['PEN', 'CAN'],
} as const;

/** Statuses that mean for certain that no money was moved. */
export const failedStatuses: readonly string[] = ['CAN', 'REF', 'ERR', 'REJ', 'EXP'];

const TXN_GREEN = colors.blueJeans;
const TXN_ORANGE = colors.yellowCoindesk;
const TXN_RED = colors.torchRed;

const { SELL, SEND, BUY, RECEIVE, WITHDRAW, DEPOSIT } = operations;
const { TXN_TYPE_LOAN_PAY: LOAN_PAY } = transactionTypes;

/** Colours and icons of transactions, by codes in upper case. Only `YELLOW_COLOR` is used. */
export const transactionLooks = {
  TXN_GREEN,
  TXN_ORANGE,
  TXN_RED,
  YELLOW_COLOR: colors.yellow,
  colorByTxnStatus: withDefault<string>(
    {
      COM: TXN_GREEN,
      PEN: TXN_ORANGE,
      PRO: TXN_ORANGE,
      WTG: TXN_ORANGE,
      WTR: TXN_ORANGE,
      PAP: TXN_ORANGE,
      HOLD: TXN_ORANGE,
      CAN: TXN_RED,
      ERR: TXN_RED,
      EXP: TXN_RED,
      REJ: TXN_RED,
      SUS: TXN_RED,
    },
    colors.gray,
  ),
  colorByTxnType: withDefault<string>(
    {
      [SELL]: colors.red,
      [SEND]: colors.pacificBlue,
      [BUY]: colors.pacificBlue,
      [RECEIVE]: colors.black,
      [WITHDRAW]: colors.orange,
      [LOAN_PAY]: colors.orange,
      [DEPOSIT]: colors.orange,
    },
    colors.gray,
  ),
  iconByTxnType: withDefault(
    { [SELL]: 'md-log-out', [SEND]: 'md-open', [BUY]: 'md-log-in', [RECEIVE]: 'md-exit' },
    'md-arrow-round-up',
  ),
} as const;
