/** The ways of moving money that have limits of their own. */
export const LimitGateway = {
  GLOBAL: 'global',
  BALANCE: 'balance',
  CRYPTO: 'crypto',
  ZELTO_TRADE: 'zelto-trade',
  MERCADOPAGO: 'mercadopago',
  BANK_TRANSFER: 'bank-transfer',
  RAPIPAGOONLINE: 'rapipagoonline',
  DEFI: 'defi',
  BANK_TRANSFER_CVU: 'bank-transfer-cvu',
  CASH: 'cash',
  CARD_USING_MP: 'card_using_mp',
  EXCHANGE: 'exchange',
} as const;
export type LimitGateway = (typeof LimitGateway)[keyof typeof LimitGateway];

/** The operations that are limited. */
export const LimitActionTypes = {
  SEND: 'SEND',
  RECEIVE: 'RECEIVE',
  BUY: 'BUY',
  SELL: 'SELL',
  DEPOSIT: 'DEPOSIT',
  WITHDRAWAL: 'WITHDRAWAL',
  FIXED_RATE_INVESTMENT_DEPOSIT: 'FIXED_RATE_INVESTMENT_DEPOSIT',
  SWAP: 'SWAP',
  PAY: 'PAY',
  INT_MOVE: 'INT_MOVE',
  REFERENCE: 'REFERENCE',
  DEFI: 'DEFI',
  DEPOSIT_CONVERSION: 'DEPOSIT_CONVERSION',
  CHECKOUT_PAY: 'CHECKOUT_PAY',
  PHONE_REFILL: 'PHONE_REFILL',
  PAGOS_PYME: 'PAGOS_PYME',
} as const;
export type LimitActionTypes = keyof typeof LimitActionTypes;
