import { colors, colorWithOpacity } from '@/store/constants/colors';

/** Appended to the colour as its hexadecimal alpha byte: 0x15 is about 8 %. */
const ALPHA = 15;

const tickers = [
  'BTC',
  'DAI',
  'ETH',
  'LTC',
  'USDT',
  'LINK',
  'UNI',
  'PAXG',
  'USDC',
  'AAVE',
  'AXS',
  'BAT',
  'MANA',
  'MATIC',
  'ZLT',
  'SLP',
  'ADA',
] as const;

const tints = new Map<string, string>(
  tickers.map((ticker) => [ticker, colorWithOpacity(colors[ticker], ALPHA)]),
);
const fallback = colorWithOpacity(colors.BTC, ALPHA);

/** The light tint behind a currency's logo; a currency without its own gets that of BTC. */
export const currencyColor = (ticker?: string) => tints.get(ticker ?? '') ?? fallback;
