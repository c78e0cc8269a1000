export const decimals = {
  FIAT_DECIMALS: 2,
  FIAT_DECIMALS_EXT: 4,
  FIAT_DECIMAL_FULL_EXT: 8,
  CRYPTO_DECIMALS: 4,
  CRYPTO_DECIMALS_EXT_MEDIUM: 6,
  CRYPTO_DECIMALS_EXT: 8,
  CRYPTO_DECIMALS_FULL_FORMAT: 13,
  PERCENTAGE_DECIMALS: 1,
} as const;

export const tickers = {
  AAVE: 'AAVE',
  ADA: 'ADA',
  AXS: 'AXS',
  BAT: 'BAT',
  BTC: 'BTC',
  DAI: 'DAI',
  DOGE: 'DOGE',
  DOT: 'DOT',
  ETH: 'ETH',
  LINK: 'LINK',
  LTC: 'LTC',
  MANA: 'MANA',
  MATIC: 'MATIC',
  PAXG: 'PAXG',
  SLP: 'SLP',
  UNI: 'UNI',
  USDC: 'USDC',
  USDT: 'USDT',
  /** The exchange's reward coin. */
  ZLT: 'ZLT',
  /** The exchange's dollar-pegged stable token. */
  ZQD: 'ZQD',
  /** The credit-network token. */
  VKT: 'VKT',
  /** The stablecoin of the Brazilian real, which Brazilian accounts use where others use ZQD. */
  ZARIZ: 'ZARIZ',
  BRL: 'BRL',
  COP: 'COP',
} as const;

/** `name` is a translation key. The ticker of the Brazilian real is "BR", the country's code. */
export const fiatRecords = {
  ARS: { ticker: 'ARS', symbol: '$', name: 'argentine_currency' },
  BR: { ticker: 'BR', symbol: 'R$', name: 'brazilean_currency' },
  MXN: { ticker: 'MXN', symbol: '$', name: 'mexican_currency' },
  USD: { ticker: 'USD', symbol: '$', name: 'global_currency' },
} as const;

export const fiatLists = {
  fiatCurrencies: [fiatRecords.ARS, fiatRecords.BR, fiatRecords.MXN, fiatRecords.USD],
  fiatTickers: ['ARS', 'BRL', 'MXN', 'COP'],
} as const;
