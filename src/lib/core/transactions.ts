import { gateways, operations } from './basics';

export const TransactionTypes = {
  DEPOSIT: 'DEPOSIT',
  SELL: 'SELL',
  BUY: 'BUY',
  RECEIVE: 'RECEIVE',
  SEND: 'SEND',
  SWAP: 'SWAP',
  WITHDRAWAL: 'WITHDRAWAL',
} as const;
export type TransactionTypes = keyof typeof TransactionTypes;

export const TransactionStates = {
  /** Completed. */
  COM: 'COM',
  /** Processing. */
  PRO: 'PRO',
  /** Cancelled. */
  CAN: 'CAN',
  /** Pending. */
  PEN: 'PEN',
  HOLD: 'HOLD',
  REF: 'REF',
  PMA: 'PMA',
} as const;
export type TransactionStates = keyof typeof TransactionStates;

/** Each gateway's number is its position in this list. */
const numberedGateways = [
  'bank-transfer-cvu',
  'mercadopago',
  'mercadopago-cash',
  'balance',
  'crypto',
  'zelto-card',
  'saving',
  'reward',
  'zelto-trade',
  'defi',
  'cashback',
  'pix',
  'rapipagoonline',
] as const;
type NumberedGateway = (typeof numberedGateways)[number];

/** Maps each gateway to its number, and each number to its gateway, like a TypeScript enum. */
export const TransactionGateways = Object.fromEntries(
  numberedGateways.flatMap((gateway, number) => [
    [gateway, number],
    [number, gateway],
  ]),
) as Readonly<Record<NumberedGateway, number> & Record<number, NumberedGateway | undefined>>;

/** For tests: a completed withdrawal through `bank-transfer-cvu`, with all other fields empty. */
export const DEFAULT_TRANSACTION = {
  address_from: '',
  address_to: '',
  address_to_memo: '',
  alt_fee: '',
  alt_fee_currency: '',
  amount: '',
  amount_network_fee: '',
  balance_transfer_hash: '',
  barcode: null,
  crypto_amount: '',
  currency: '',
  currency_pair: '',
  date_created: '',
  description: '',
  destiny: '',
  expiring_date: '',
  fee: '',
  gateway_data: null,
  id: '',
  investment_id: null,
  invoice_pdf: '',
  voucher_pdf: null,
  is_swap: false,
  network: '',
  network_fee: '',
  network_standard: '',
  origin: '',
  phone_refill: null,
  rate_currency: '',
  redirect: null,
  reference_code: null,
  reference_id: '',
  status: TransactionStates.COM,
  total: '',
  txn_class: 'BALANCE',
  txn_hash: '',
  txn_hash_url: '',
  txn_money: '',
  txn_type: TransactionTypes.WITHDRAWAL,
  extra_data: {},
  gateway: gateways.BANK_TRANSFER_CVU,
};

export interface HomeAction {
  action: string;
  enabled: boolean;
  iconName: string;
}

const enabled = (action: string, iconName: string): HomeAction => ({ action, enabled: true, iconName });
const buy = enabled(operations.BUY, 'BuyChevron');
const deposit = enabled(operations.DEPOSIT, 'Deposit');
const receive = enabled(operations.RECEIVE, 'ArrowDown');
const swap = enabled(operations.SWAP, 'SwapVert');

/** Actions of the home screen if the server's configuration has none. */
export const ACTIONS_DEFAULT = {
  /** The row of buttons. */
  modules: [deposit, buy, swap, receive],
  /** Sections of the bottom sheet with all actions. The titles are translation keys. */
  modal: [
    {
      title: 'dashboard_modal_crypto',
      modules: [
        buy,
        enabled(operations.SELL, 'SellChevron'),
        receive,
        enabled(operations.SEND, 'ArrowRight'),
        swap,
        enabled(operations.TAG, 'PersonPin'),
        { action: operations.UMA, enabled: false, iconName: 'UMA' },
      ],
    },
    {
      title: 'dashboard_modal_local',
      modules: [enabled(operations.WITHDRAW, 'WithDrawal'), deposit],
    },
  ],
};

/** Returns a balance or amount as a number. 0 if it isn't a number, or is too small to show. */
export function sanitizeDustAmount(value: unknown): number {
  const amount = typeof value === 'string' ? Number.parseFloat(value) : value;
  // JavaScript writes the smallest numbers with an exponent.
  const hasPlainDigits = typeof amount === 'number' && /^-?[\d.]+$/.test(String(amount));
  return hasPlainDigits ? amount : 0;
}
