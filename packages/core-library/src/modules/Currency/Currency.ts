export const FIAT_CURRENCIES = [
  'ARS',
  'USD',
  'EUR',
  'BRL',
  'CLP',
  'COP',
  'PEN',
  'MXN',
  'CRC',
  'UYU',
] as const;

const tickers = (
  'BTC ETH ARS EUR USD BRL DAI USDC VKT MANA XTN MNK LTC PAXG UNI USDT LINK ZLT AAVE DOGE ZEC AXS MATIC SLP ' +
  'BAT XLM CLP COP PEN AVAX ATOM SHIB UBI ADA SOL XRP DOT BNB CELO FTM CHZ ALGO ARB TRX MXN CRC UYU CRV MKR ' +
  'CRO CAKE HT SNX GRT CVC BAND NEXO RSR KSM LUNA EOS BTT DCR YFI SUSHI KLAY CTXC YFII STMX AXPR TUSD ANT GNO ' +
  'SAND ENJ NMR RVN BRG SRM INR BYB SAI BID HBTT AMP YGG WAN ZRX GALA SXP WBTC RLY CTSI QUICK PROM PAX BUSD ' +
  'REV VET XTZ AKRO TEL OGN STAKE'
).split(' ');

/** Every known ticker, keyed by itself. */
export const CURRENCIES: Readonly<Record<string, string>> = Object.fromEntries(
  tickers.map((ticker) => [ticker, ticker]),
);

export const CRYPTO_CURRENCIES: readonly string[] = tickers.filter(
  (ticker) => !(FIAT_CURRENCIES as readonly string[]).includes(ticker),
);

export const CRYPTO_DECIMALS = 4;
export const CRYPTO_DECIMALS_EXT = 8;
export const FIAT_DECIMALS = 2;
export const FIAT_DECIMALS_EXT = 4;
