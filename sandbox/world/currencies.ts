import { localize, type Texts } from '../http/localize.ts';

type CurrencyType = 'CRYPTO' | 'ERC20_TOKEN' | 'FIAT';

export interface Currency {
  ticker: string;
  /** One name for all languages, or one for each. */
  name: string | Texts;
  type: CurrencyType;
  /** Decimal places of the smallest unit in the books. */
  decimals: number;
  color: string;
  /** Price in dollars around which the market moves. */
  usdPrice: number;
  /** The largest change of the price up or down, as a share of `usdPrice`. */
  volatility: number;
  categories: string[];
  /** Yearly reward in percent for holding it. */
  apy?: string;
}

type Row = [
  ticker: string,
  name: string | Texts,
  type: CurrencyType,
  usd: number,
  volatility: number,
  color: string,
  categories: string[],
  apy?: string,
  decimals?: number,
];

const createPesoName = (spanish: string, portuguese: string, english: string): Texts => ({
  es: `Peso ${spanish}`,
  pt: `Peso ${portuguese}`,
  en: `${english} peso`,
});

const rows: Row[] = [
  ['BTC', 'Bitcoin', 'CRYPTO', 64_000, 0.06, '#F7931A', ['Layer 1']],
  ['ETH', 'Ethereum', 'CRYPTO', 3_100, 0.08, '#627EEA', ['Layer 1', 'DeFi']],
  ['ZQD', 'Zelto Dollar', 'ERC20_TOKEN', 1, 0, '#7606FF', ['Stablecoin'], '3'],
  ['USDT', 'Tether', 'ERC20_TOKEN', 1, 0.001, '#26A17B', ['Stablecoin'], '3'],
  ['USDC', 'USD Coin', 'ERC20_TOKEN', 1, 0.001, '#2775CA', ['Stablecoin'], '3'],
  ['DAI', 'Dai', 'ERC20_TOKEN', 1, 0.002, '#F5AC37', ['Stablecoin', 'DeFi'], '3.5'],
  ['ZLT', 'Zelto Token', 'ERC20_TOKEN', 0.05, 0.1, '#00D0A3', ['Reward']],
  ['ADA', 'Cardano', 'CRYPTO', 0.45, 0.1, '#0D1E30', ['Layer 1']],
  ['LTC', 'Litecoin', 'CRYPTO', 82, 0.07, '#BFBBBB', ['Payments']],
  ['DOGE', 'Dogecoin', 'CRYPTO', 0.12, 0.15, '#C3A634', ['Meme']],
  ['DOT', 'Polkadot', 'CRYPTO', 6.8, 0.1, '#E6007A', ['Layer 1']],
  ['SOL', 'Solana', 'CRYPTO', 145, 0.12, '#66F9A1', ['Layer 1']],
  ['MATIC', 'Polygon', 'ERC20_TOKEN', 0.7, 0.1, '#6F41D8', ['Layer 2']],
  ['LINK', 'Chainlink', 'ERC20_TOKEN', 14, 0.1, '#2A5ADA', ['DeFi']],
  ['UNI', 'Uniswap', 'ERC20_TOKEN', 7.5, 0.11, '#FF007A', ['DeFi']],
  ['AAVE', 'Aave', 'ERC20_TOKEN', 92, 0.1, '#2EBAC6', ['DeFi']],
  ['MANA', 'Decentraland', 'ERC20_TOKEN', 0.42, 0.13, '#FF2D55', ['Metaverse']],
  ['AXS', 'Axie Infinity', 'ERC20_TOKEN', 7, 0.13, '#0055D5', ['Metaverse']],
  ['BAT', 'Basic Attention Token', 'ERC20_TOKEN', 0.22, 0.1, '#FF5000', ['Metaverse']],
  ['PAXG', 'PAX Gold', 'ERC20_TOKEN', 2_350, 0.02, '#EDE70A', ['Stablecoin']],
  ['ZARIZ', 'Zelto Real', 'ERC20_TOKEN', 0.19, 0.005, '#199E7A', ['Stablecoin'], '8'],
  ['BNB', 'BNB', 'CRYPTO', 580, 0.08, '#F3BA2F', []],
  ['ZUR', 'ZurChain', 'CRYPTO', 0.02, 0.1, '#5B2BE0', []],
  ['WLD', 'Worldcoin', 'ERC20_TOKEN', 2.1, 0.12, '#191C20', []],
  ['ARS', createPesoName('argentino', 'argentino', 'Argentinian'), 'FIAT', 0.001, 0.01, '#75AADB', []],
  ['BRL', 'Real', 'FIAT', 0.19, 0.005, '#009739', []],
  ['COP', createPesoName('colombiano', 'colombiano', 'Colombian'), 'FIAT', 0.000_25, 0.01, '#FCD116', []],
  ['MXN', createPesoName('mexicano', 'mexicano', 'Mexican'), 'FIAT', 0.055, 0.005, '#006341', []],
  ['EUR', 'Euro', 'FIAT', 1.08, 0.005, '#003399', []],
  ['UYU', createPesoName('uruguayo', 'uruguaio', 'Uruguayan'), 'FIAT', 0.025, 0.005, '#0038A8', []],
  ['USD', 'Dólar', 'FIAT', 1, 0, '#3C3B6E', []],
  ['ZVXP', 'Crédito Zelto Card', 'FIAT', 1, 0, '#3F258F', []],
];

/** For all currencies whose row doesn't have its own number of decimals. */
const DECIMALS: Record<CurrencyType, number> = { CRYPTO: 8, ERC20_TOKEN: 8, FIAT: 2 };

export const currencies = new Map<string, Currency>(
  rows.map(
    ([ticker, name, type, usdPrice, volatility, color, categories, apy, decimals = DECIMALS[type]]) => {
      const currency: Currency = {
        ticker,
        name,
        type,
        usdPrice,
        volatility,
        color,
        categories,
        apy,
        decimals,
      };
      return [ticker, currency];
    },
  ),
);

export const getCurrencyName = (ticker: string, language: string): string =>
  localize(language, currencies.get(ticker)?.name ?? ticker);

/**
 * These coins have a price, but customers can't hold them: the exchange only buys them to send them to a
 * customer's Web3 wallet.
 */
export const walletTickers = ['BNB', 'ZUR'];

export const cryptoTickers = rows
  .filter(([ticker, , type]) => type !== 'FIAT' && !walletTickers.includes(ticker))
  .map(([ticker]) => ticker);

/**
 * Returns the tickers of the currencies that a customer can use, the local currency first. Zelto Real
 * (`ZARIZ`) is offered in Brazil only.
 */
export function getOfferedTickers({ country, currency }: { country: string; currency: string }): string[] {
  return [currency, ...cryptoTickers.filter((ticker) => ticker !== 'ZARIZ' || country === 'BR')];
}
