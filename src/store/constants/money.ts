import { tickers } from '@/lib/core/currencies';

const { AAVE, AXS, ADA, BAT, BTC, DAI, DOGE, DOT, ETH, LINK, LTC, MANA, MATIC } = tickers;
const { PAXG, VKT, SLP, UNI, USDC, USDT } = tickers;

export const currencyKinds = {
  cryptoCurrencies: [
    AAVE,
    AXS,
    ADA,
    BAT,
    BTC,
    DAI,
    DOGE,
    DOT,
    ETH,
    LINK,
    LTC,
    MANA,
    MATIC,
    PAXG,
    VKT,
    SLP,
    UNI,
    USDC,
    USDT,
    'ZEC',
  ],
  cryptoBalancesDashboard: [BTC, ETH, USDC],
  TYPE_CRYPTO: 'CRYPTO',
  TYPE_FIAT: 'FIAT',
  TYPE_ERC20_TOKEN: 'ERC20_TOKEN',
  /** The currency in which an amount is typed. */
  CRYPTO_MODE: 'CRYPTO_MODE',
  FIAT_MODE: 'FIAT_MODE',
} as const;

const HIGH = 'high';
const MEDIUM = 'medium';
const LOW = 'low';

export const shares = {
  PERCENTAGE: 'percentage',
  TEN_PERCENT: 10,
  TWENTY_FIVE_PERCENT: 25,
  FIFTY_PERCENT: 50,
  SEVENTY_FIVE_PERCENT: 75,
  ONE_HUNDRED_PERCENT: 100,
  /** Percentages for buttons that fill in an amount. Nothing uses them. */
  PERCENTAGES_TO_FILL: [100, 10, 25, 50, 75],
} as const;

export const networkFeeLevels = { HIGH, MEDIUM, LOW, feeTypes: [HIGH, MEDIUM, LOW] } as const;

/** Limits and balances without values. Nothing uses them. */
export const emptyAmounts = {
  EMPTY_LIMITS_FILTERED: { gateway: '', action: '', limits: { limit: {}, remaining: {} } },
  EMPTY_LIMITS_ACTIONS_FILTERED: { limits: {}, remaining: {} },
  EMPTY_BALANCE_FILTERED: { amount: 0, address: 'EMPTY_ADDRESS' },
  EMPTY_ADDRESS: 'EMPTY_ADDRESS',
} as const;
