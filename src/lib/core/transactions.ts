export const operations = {
  BUY: 'BUY',
  SELL: 'SELL',
  RECEIVE: 'RECEIVE',
  SEND: 'SEND',
  DEPOSIT: 'DEPOSIT',
  WITHDRAW: 'WITHDRAWAL',
  SWAP: 'SWAP',
  /** Send to another user's payment handle. */
  TAG: 'TAG',
  PAY: 'PAY',
  UMA: 'UMA',
} as const;

/** Ways to move money. */
export const gateways = {
  BALANCE: 'balance',
  CRYPTO: 'crypto',
  BANK_TRANSFER: 'bank-transfer',
  BANK_TRANSFER_CVU: 'bank-transfer-cvu',
  CVU: 'bank-transfer-cvu',
  BANK_CBU: 'bank-transfer-cbu',
  CASH: 'cash',
  PAGO_FACIL: 'pagofacil',
  RAPIPAGO: 'rapipago',
  RAPIPAGO_ONLINE: 'rapipagoonline',
  PIX: 'pix',
  /** Contained in the back end's description of a deposit by Pix. */
  PIX_TEXT: 'PIX',
  MERCADOPAGO: 'mercadopago',
  MERCADOPAGO_CASH: 'mercadopago-cash',
  MERCADOPAGO_CARD: 'mercadopago-card',
  CREDIT_CARD: 'card_using_mp',
  TPAGA: 'tpaga',
  PAGOS_INTELIGENTES: 'pagos-inteligentes',
  PAGOS_INTELIGENTES_CASH: 'pagos-inteligentes-cash',
  MOVII: 'movii',
  COELSA: 'coelsa',
  COMPROPAGO: 'compropago',
  PAYCASH: 'paycash',
  ZEPAY: 'zepay',
  UMA_GATEWAY: 'uma',
  PAYMENT_METHOD_GATEWAY_SAVING: 'saving',
  BANK_ACCOUNT: 'bridge',
} as const;

/** Route that shows how to complete a deposit, by gateway. Other gateways use `DEFAULT_DEPOSIT_SCREEN`. */
export const depositScreens = {
  'bank-transfer': 'CashInBankData',
  'bank-transfer-cvu': 'CashInCVU',
  pix: 'CashInPix',
  mercadopago: 'Dashboard',
} as const;
export const DEFAULT_DEPOSIT_SCREEN = 'CashInCashResume';

export const limitKeys = {
  DAILY_LIMIT: 'daily_limit',
  MONTHLY_LIMIT: 'monthly_limit',
  ANNUAL_LIMIT: 'annual_limit',
  SWAP_LIMIT: 'swap_limit',
  LIMITS_GLOBAL_GATEWAY: 'global',
} as const;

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
