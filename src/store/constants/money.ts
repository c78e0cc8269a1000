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
