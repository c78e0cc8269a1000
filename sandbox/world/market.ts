import { Decimal } from 'decimal.js';
import { milliseconds } from './clock.ts';
import { fiatTickers } from './countries.ts';
import { cryptoTickers, currencies, walletTickers } from './currencies.ts';

/** Half the distance between the exchange's selling and buying price, as a share of the middle price. */
const HALF_SPREAD = 0.01;

/** The currencies in which totals can be shown. */
export const referenceTickers = [...fiatTickers, 'ZQD', 'BTC', 'ETH', 'USDT', 'USDC', 'DAI'];

/** Price waves of a day and a half, eight days and two months, so that every chart shows changes. */
const waves = [
  { period: milliseconds({ hours: 37 }), share: 0.2 },
  { period: milliseconds({ days: 8 }), share: 0.3 },
  { period: milliseconds({ days: 61 }), share: 0.5 },
];

/** How long prices stay the same. */
const PRICE_INTERVAL_MS = milliseconds({ seconds: 10 });

/**
 * Returns the price of one unit in dollars. `age` is the time since the world was created: at the same age
 * every world has the same prices.
 */
function getUsdPrice(ticker: string, age: number): Decimal {
  const currency = currencies.get(ticker);
  if (!currency) throw new Error(`No such currency: ${ticker}`);
  const startOfInterval = Math.floor(age / PRICE_INTERVAL_MS) * PRICE_INTERVAL_MS;
  // Each currency has its own phase, so that prices don't move alike.
  const phase = [...ticker].reduce((hash, letter) => hash * 31 + letter.charCodeAt(0), 7);
  // Between −1 and 1, because the shares of the waves add up to 1.
  const movement = waves.reduce((sum, { period, share }, index) => {
    const angle = (2 * Math.PI * startOfInterval) / period + phase * (index + 1);
    return sum + share * Math.sin(angle);
  }, 0);
  return new Decimal(currency.usdPrice).times(1 + currency.volatility * movement);
}

/** Returns the price of one unit of `base` in the currency `quote`, before the exchange's spread. */
export function getMidPrice(base: string, quote: string, age: number): Decimal {
  return getUsdPrice(base, age).div(getUsdPrice(quote, age));
}

/** Returns the prices at which customers buy and sell one unit of `base`, in the currency `quote`. */
export function getPairRates(base: string, quote: string, age: number) {
  const price = getMidPrice(base, quote, age);
  return {
    buy: price.times(1 + HALF_SPREAD).toSignificantDigits(10),
    sell: price.times(1 - HALF_SPREAD).toSignificantDigits(10),
  };
}

export function listRates(age: number) {
  return [...cryptoTickers, ...walletTickers].flatMap((base) =>
    referenceTickers.filter((quote) => quote !== base).map((quote) => describeRate(base, quote, age)),
  );
}

function describeRate(base: string, quote: string, age: number) {
  const { buy, sell } = getPairRates(base, quote, age);
  const price = getMidPrice(base, quote, age);
  const yesterdaysPrice = getMidPrice(base, quote, age - milliseconds({ days: 1 }));
  return {
    ticker: `${base}_${quote}`,
    buy_rate: buy.toFixed(),
    sell_rate: sell.toFixed(),
    variation: price.div(yesterdaysPrice).minus(1).times(100).toFixed(2),
  };
}
