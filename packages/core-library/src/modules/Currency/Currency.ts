/** Fiat currencies, with the number of their decimals. */
const fiatDecimals = { ARS: 2, USD: 2, EUR: 2, BRL: 2, CLP: 2, COP: 2, PEN: 2, MXN: 2, CRC: 2, UYU: 2 };

export const FIAT_CURRENCIES = Object.keys(fiatDecimals) as readonly (keyof typeof fiatDecimals)[];

const tickers = (
  'BTC ETH ARS EUR USD BRL DAI USDC VKT MANA XTN MNK LTC PAXG UNI USDT LINK ZLT AAVE DOGE ZEC AXS MATIC SLP ' +
  'BAT XLM CLP COP PEN AVAX ATOM SHIB UBI ADA SOL XRP DOT BNB CELO FTM CHZ ALGO ARB TRX MXN CRC UYU CRV MKR ' +
  'CRO CAKE HT SNX GRT CVC BAND NEXO RSR KSM LUNA EOS BTT DCR YFI SUSHI KLAY CTXC YFII STMX AXPR TUSD ANT GNO ' +
  'SAND ENJ NMR RVN BRG SRM INR BYB SAI BID HBTT AMP YGG WAN ZRX GALA SXP WBTC RLY CTSI QUICK PROM PAX BUSD ' +
  'REV VET XTZ AKRO TEL OGN STAKE'
).split(' ');

/** Tickers, keyed by themselves. Some currencies of the exchange are missing, such as ZQD. */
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

/** "BR" is a second ticker of the Brazilian real. */
const decimalsByTicker = new Map(Object.entries({ ...fiatDecimals, BR: fiatDecimals.BRL }));

export const isFiatTicker = (ticker: string): boolean => decimalsByTicker.has(ticker);

/**
 * Returns the number of decimals of a currency. Every ticker that isn't a fiat currency is a coin. Pass
 * `coinDecimals` where coins are written with fewer decimals than they have.
 */
export const getPrecision = (ticker: string, coinDecimals = CRYPTO_DECIMALS_EXT): number =>
  decimalsByTicker.get(ticker) ?? coinDecimals;
