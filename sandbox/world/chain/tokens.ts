import { keccak_256 } from '@noble/hashes/sha3.js';
import { hex } from '@scure/base';
import { Decimal } from 'decimal.js';
import { supportsNetwork } from '../addresses.ts';
import { cryptoTickers, currencies, getCurrencyName } from '../currencies.ts';
import { getMidPrice } from '../market.ts';
import { networksByCode } from '../networks.ts';
import { type Chain, getNetworkCode, NATIVE } from './chains.ts';

export interface Token {
  contract: string;
  symbol: string;
  name: string;
  decimals: number;
  /** Price in dollars, for tokens that the exchange doesn't know. */
  usdPrice: number;
  /** Whether a signature can replace the transaction that allows others to spend the token (EIP-2612). */
  hasPermit: boolean;
  /** Whether the token is sent to strangers to lure them to a malicious site. */
  isSpam: boolean;
  /**
   * Whether the token came over a bridge. It has the same symbol as the original token, so only the contract
   * tells them apart.
   */
  isBridged: boolean;
  hasLogo: boolean;
}

const hashText = (text: string) => hex.encode(keccak_256(new TextEncoder().encode(text)));

/** Returns the Ethereum address that consists of the first 40 hexadecimal digits, with its checksum. */
export const createEthereumAddress = (digits: string): string => {
  const ethereum = networksByCode.get('ethereum');
  if (!ethereum) throw new Error('Ethereum is gone.');
  return ethereum.create(digits);
};
/** Returns an address that is derived from a name, so that it is always the same. */
export const createNamedAddress = (name: string): string => createEthereumAddress(hashText(name));
export const createNamedHash = (name: string): string => `0x${hashText(name)}`;

export const isSameAddress = (a: string, b: string): boolean => a.toLowerCase() === b.toLowerCase();

type Row = [symbol: string, name: string, decimals: number, usd: number, permit?: 'permit'];

/** All of these tokens exist on Ethereum, and the first `COMMON_TOKENS` of them on every chain. */
const rows: Row[] = [
  ['USDC', 'USD Coin', 6, 1, 'permit'],
  ['USDT', 'Tether', 6, 1],
  ['DAI', 'Dai', 18, 1, 'permit'],
  ['UNI', 'Uniswap', 18, 7.5, 'permit'],
  ['LINK', 'Chainlink', 18, 14],
  ['AAVE', 'Aave', 18, 92],
  ['WBTC', 'Wrapped Bitcoin', 8, 64_000],
  ['MANA', 'Decentraland', 18, 0.42],
  ['SAND', 'The Sandbox', 18, 0.38],
  ['CRV', 'Curve DAO Token', 18, 0.31],
  ['AXS', 'Axie Infinity', 18, 7],
  ['BAT', 'Basic Attention Token', 18, 0.22],
  ['PAXG', 'PAX Gold', 18, 2_350],
  ['MKR', 'Maker', 18, 1_480],
  ['COMP', 'Compound', 18, 47],
  ['SNX', 'Synthetix', 18, 1.6],
  ['YFI', 'yearn.finance', 18, 5_400],
  ['SUSHI', 'SushiSwap', 18, 0.7],
  ['1INCH', '1inch', 18, 0.28],
  ['ENJ', 'Enjin Coin', 18, 0.17],
  ['GRT', 'The Graph', 18, 0.16],
  ['ZRX', '0x', 18, 0.32],
  ['KNC', 'Kyber Network Crystal', 18, 0.5],
  ['LRC', 'Loopring', 18, 0.14],
  ['BNT', 'Bancor', 18, 0.55],
  ['REN', 'Ren', 18, 0.04],
  ['STORJ', 'Storj', 8, 0.4],
  ['GNO', 'Gnosis', 18, 260],
  ['LPT', 'Livepeer', 18, 14],
  ['CHZ', 'Chiliz', 18, 0.06],
  ['BAL', 'Balancer', 18, 2.1],
  ['BAND', 'Band Protocol', 18, 1.1],
  ['ANKR', 'Ankr', 18, 0.025],
  ['AMP', 'Amp', 18, 0.004],
  ['APE', 'ApeCoin', 18, 0.75],
  ['FUN', 'FUNToken', 8, 0.003],
  ['GUSD', 'Gemini Dollar', 2, 1],
  ['MLN', 'Enzyme', 18, 13],
  ['NMR', 'Numeraire', 18, 15],
  ['OMG', 'OMG Network', 18, 0.25],
  ['QNT', 'Quant', 18, 75],
  ['RLC', 'iExec RLC', 9, 1.5],
  ['SKL', 'SKALE', 18, 0.04],
  ['TUSD', 'TrueUSD', 18, 1],
  ['POLY', 'Polymath', 18, 0.05],
];
const COMMON_TOKENS = 10;

const tokenDefaults: Omit<Token, 'contract' | 'symbol' | 'name'> = {
  decimals: 18,
  usdPrice: 0,
  hasPermit: false,
  isSpam: false,
  isBridged: false,
  hasLogo: true,
};

/**
 * Returns the tokens of a chain: well-known ones, the wrapped coin, the exchange's coins that can be sent
 * there, a bridged token and a spam token.
 */
function createTokens(chain: Chain): Token[] {
  const chainRows = chain.id === '1' ? rows : rows.slice(0, COMMON_TOKENS);
  const tokens = chainRows.map(
    ([symbol, name, decimals, usdPrice, permit]): Token => ({
      ...tokenDefaults,
      contract: createNamedAddress(`${chain.id}:${symbol}`),
      symbol,
      name,
      decimals,
      usdPrice,
      hasPermit: permit === 'permit',
    }),
  );
  if (chain.wrapped)
    tokens.push({
      ...tokenDefaults,
      contract: chain.wrapped,
      symbol: `W${chain.symbol}`,
      name: `Wrapped ${chain.coinName}`,
      usdPrice: getNativeCoin(chain).usdPrice,
    });
  for (const ticker of cryptoTickers) {
    const isSupported = !chain.isTest && supportsNetwork(ticker, getNetworkCode(chain));
    const hasToken = [getNativeCoin(chain), ...tokens].some((token) => represents(token, ticker));
    if (isSupported && !hasToken)
      tokens.push({
        ...tokenDefaults,
        contract: createNamedAddress(`${chain.id}:${ticker}`),
        symbol: ticker,
        name: getCurrencyName(ticker, 'en'),
        usdPrice: currencies.get(ticker)?.usdPrice ?? 0,
      });
  }
  return [
    ...tokens,
    {
      ...tokenDefaults,
      contract: createNamedAddress(`${chain.id}:bridged`),
      symbol: 'USDC',
      name: 'Bridged USDC',
      decimals: 6,
      usdPrice: 1,
      isBridged: true,
      hasLogo: false,
    },
    {
      ...tokenDefaults,
      contract: createNamedAddress(`${chain.id}:spam`),
      symbol: 'GIFT',
      name: '! Claim your prize at free-zelto.example',
      isSpam: true,
      hasLogo: false,
    },
  ];
}

const coinPrices: Record<string, number> = { ETH: 3_100, MATIC: 0.7, BNB: 580, ZUR: 0.02 };

/** Returns a chain's own coin in the form of a token. */
export function getNativeCoin({ symbol, coinName }: Chain): Token {
  return {
    ...tokenDefaults,
    contract: NATIVE,
    symbol,
    name: coinName,
    usdPrice: coinPrices[symbol] ?? 0,
  };
}

/** Whether a token represents a coin: it has the same symbol, or a "W" before it if the coin is wrapped. */
const represents = ({ symbol }: Token, ticker: string) => [ticker, `W${ticker}`].includes(symbol);

/** Returns the token that represents a coin of the exchange on a chain. Bridged tokens are ignored. */
export const findTokenOfCurrency = (ticker: string, chain: Chain): Token | undefined =>
  [getNativeCoin(chain), ...getTokens(chain)].find((token) => !token.isBridged && represents(token, ticker));

const tokensByChain = new Map<string, Token[]>();

export function getTokens(chain: Chain): Token[] {
  const tokens = tokensByChain.get(chain.id) ?? createTokens(chain);
  tokensByChain.set(chain.id, tokens);
  return tokens;
}

export function findToken(chain: Chain, contract: string): Token | undefined {
  if (isSameAddress(contract, NATIVE)) return getNativeCoin(chain);
  return getTokens(chain).find((token) => isSameAddress(token.contract, contract));
}

const coinsByWrappedSymbol: Record<string, string> = { WETH: 'ETH', WMATIC: 'MATIC' };

/** Returns the price of one unit in dollars: the exchange's price if it knows the coin, otherwise `usdPrice`. */
export function getTokenPrice({ symbol, usdPrice, isSpam }: Token, age: number): Decimal {
  const ticker = coinsByWrappedSymbol[symbol] ?? symbol;
  const isKnownCurrency = !isSpam && currencies.has(ticker);
  return isKnownCurrency ? getMidPrice(ticker, 'USD', age) : new Decimal(usdPrice);
}

export const toWhole = (units: bigint, { decimals }: Token): Decimal => new Decimal(`${units}e-${decimals}`);
export const toUnits = (whole: string, { decimals }: Token): bigint =>
  BigInt(new Decimal(`${whole}e${decimals}`).toFixed(0));
