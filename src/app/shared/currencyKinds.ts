/** Operations that a gateway carries out. */
export const Action = {
  DEPOSIT: 'DEPOSIT',
  WITHDRAWAL: 'WITHDRAWAL',
  BUY: 'BUY',
  SELL: 'SELL',
  DEFI: 'DEFI',
  SEND: 'SEND',
  RECEIVE: 'RECEIVE',
  SWAP: 'SWAP',
  PAY: 'PAY',
} as const;

/** What a currency may be offered for. */
export const CurrencyActionTypes = {
  SEND: 'SEND',
  RECEIVE: 'RECEIVE',
  SWAP: 'SWAP',
  SELL: 'SELL',
  BUY: 'BUY',
  PAY: 'PAY',
  INT_MOVE: 'INT_MOVE',
  REFERENCE: 'REFERENCE',
  DEPOSIT: 'DEPOSIT',
  WITHDRAWAL: 'WITHDRAWAL',
  DEFI: 'DEFI',
  DEPOSIT_CONVERSION: 'DEPOSIT_CONVERSION',
  SAVINGS_GRAPH: 'SAVINGS_GRAPH',
  PRICE_ALERT: 'PRICE_ALERT',
} as const;

export const CurrencyTypes = { CRYPTO: 'CRYPTO', FIAT: 'FIAT', ERC20_TOKEN: 'ERC20_TOKEN' } as const;

/** Places that show currencies. The back end uses these names to say where a badge appears. */
export const CurrencyLocations = {
  home: 'home',
  wallet: 'wallet',
  detail: 'detail',
  swap: 'swap',
  buy: 'buy',
  sell: 'sell',
  automaticConversion: 'automatic_conversion',
  receive: 'receive',
} as const;

/** Periods of the price charts: the label, and the server's name. */
export const GraphTypes = { '7D': 'weekly', '1M': 'monthly', '1Y': 'yearly' } as const;

export const SpecialCoins = { ZQD: 'ZQD', ZLT: 'ZLT', BTC: 'BTC', USD: 'USD' } as const;
