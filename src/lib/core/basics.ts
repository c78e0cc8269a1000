/**
 * Constants about countries, money and identity, for both this library and the shared constants object, which
 * merges these records into one. The strings are codes of the back end unless noted. This file imports only
 * `countries.ts`, which loads nothing else, so that any module can import it.
 */

import { accountCountries, chileWithoutAccounts, countries } from './countries';

export const countryCodes = {
  ARGENTINA: 'AR',
  BRAZIL: 'BR',
  MEXICO: 'MX',
  COLOMBIA: 'CO',
  URUGUAY: 'UY',
  CHILE: 'CL',
  SPAIN: 'ES',
} as const;

const { ARGENTINA, BRAZIL, MEXICO, COLOMBIA, URUGUAY } = countryCodes;

export const countryLists = {
  // The application doesn't read the next two lists, so a new country needs no entry in them.
  AVAILABLE_COUNTRIES: [ARGENTINA, MEXICO, BRAZIL, COLOMBIA, URUGUAY],
  VALIDATION_COUNTRIES: [BRAZIL, MEXICO, ARGENTINA, COLOMBIA, URUGUAY],
  /** Countries in which a sale is paid out at once, see `isGlobal` in `countries.ts`. */
  GLOBAL: [...accountCountries.filter((code) => countries[code].isGlobal), chileWithoutAccounts],
  ZELTO_EARN_COUNTRIES: [BRAZIL],
  ALL_COUNTRIES: 'ALL_COUNTRIES',
  AR_LOCALIZATION: 'ar',
  US_LOCALIZATION: 'us',
} as const;

export const Decimal = { Comma: ',', Dot: '.' } as const;
export type Decimal = (typeof Decimal)[keyof typeof Decimal];

const getCountriesByDecimal = (decimal: Decimal) =>
  accountCountries.filter((code) => countries[code].numbers.decimalSeparator === decimal);

/** Separators of prices by country. Countries that aren't listed use the separators of the first row. */
export const COUNTRIES_PRICE = [
  {
    decimal: Decimal.Comma,
    thousands: Decimal.Dot,
    countries: [...getCountriesByDecimal(Decimal.Comma), chileWithoutAccounts],
  },
  { decimal: Decimal.Dot, thousands: Decimal.Comma, countries: getCountriesByDecimal(Decimal.Dot) },
] as const;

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

export const identityDocuments = {
  DNI: 'DNI',
  CPF: 'CPF',
  CURP: 'CURP',
  CUIT: 'CUIT',
  CUIL: 'CUIL',
  CC: 'CC',
  CI: 'CI',
  NIT: 'NIT',
} as const;

export const kycSchemas = {
  SCHEMA_FULL: 'FULL',
  SCHEMA_SHORT: 'SHORT',
  SCHEMA_GLOBAL: 'GLOBAL',
  VALIDATION_SCHEMAS: {
    AR: { FULL: 'AR_PERSONAL_V2', LEGACY: 'AR_PERSONAL' },
    BR: {
      FULL: 'BR_PERSONAL_V2',
      SHORT: 'BR_PERSONAL_SHORT_V2',
      LEGACY: 'BR_PERSONAL',
      SHORT_LEGACY: 'BR_PERSONAL_SHORT',
    },
    MX: { FULL: 'MX_PERSONAL' },
    CO: { FULL: 'CO_PERSONAL' },
    UY: { FULL: 'UY_PERSONAL' },
  },
  /** Schema codes that count as a full validation. */
  VALIDATION_SCHEMAS_FULL: [
    'AR_PERSONAL',
    'AR_PERSONAL_V2',
    'BR_PERSONAL',
    'BR_PERSONAL_V2',
    'MX_PERSONAL',
    'CO_PERSONAL',
    'UY_PERSONAL',
  ],
  /** `validation_level` of a fully validated account. */
  MAX_VALIDATION_LEVEL: 4,
} as const;

export const kycStatuses = {
  VALIDATION_PROCESSING: 'PRO',
  KYC_STATUS_OK: 'OK',
  KYC_STATUS_UNR: 'UNR',
  KYC_STATUS_PRV: 'PRV',
  KYC_STATUS_PRO: 'PRO',
  KYC_STATUS_DIS: 'DIS',
  KYC_STATUS_INI: 'INI',
} as const;

export const photoRules = {
  /** In upper case. The extension of a file is converted to upper case before it is compared. */
  EXTENSIONS_ALLOWED: ['PNG', 'JPG', 'JPEG', 'SVG'],
  MAX_PHOTO_MB_SIZE: 4,
  MAX_VIDEO_MB_SIZE: 10,
  PHOTO_EXTENSION_ERROR: 'PHOTO_EXTENSION_ERROR',
  PHOTO_SIZE_ERROR: 'PHOTO_SIZE_ERROR',
} as const;

/** Movements that the liveness check asks for. */
export const livenessMoves = { RIGHT: 'right', LEFT: 'left', SMILE: 'smile' } as const;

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

/** Kinds of terms that a user accepts inside a feature. */
export const TycDataType = {
  TycConversion: 'tyc_conversion',
  Cvu: 'cvu',
  Defi: 'defi',
  Quessa: 'quessa',
} as const;
export type TycDataType = (typeof TycDataType)[keyof typeof TycDataType];
