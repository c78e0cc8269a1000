import { Decimal } from 'decimal.js';
import { milliseconds } from './clock.ts';
import { fiatTickers } from './countries.ts';
import { cryptoTickers, currencies, walletTickers } from './currencies.ts';

/** Half the distance between the exchange's selling and buying price, as a share of the middle price. */
const spread = 0.01;

/** The currencies in which totals can be shown. */
export const referenceTickers = [...fiatTickers, 'ZQD', 'BTC', 'ETH', 'USDT', 'USDC', 'DAI'];

/** Price waves of a day and a half, eight days and two months, so that every chart shows changes. */
const waves = [
  { period: milliseconds({ hours: 37 }), share: 0.2 },
  { period: milliseconds({ days: 8 }), share: 0.3 },
  { period: milliseconds({ days: 61 }), share: 0.5 },
];

/** How long prices stay the same, in milliseconds. */
const tick = milliseconds({ seconds: 10 });

/**
 * Returns the price of one unit in dollars. `age` is the time since the world was created: at the same age
 * every world has the same prices.
 */
function usdPrice(ticker: string, age: number): Decimal {
  const at = Math.floor(age / tick) * tick;
  const currency = currencies.get(ticker);
  if (!currency) throw new Error(`No such currency: ${ticker}`);
  const phase = [...ticker].reduce((sum, letter) => sum * 31 + letter.charCodeAt(0), 7);
  const movement = waves.reduce(
    (sum, { period, share }, index) =>
      sum + share * Math.sin((2 * Math.PI * at) / period + phase * (index + 1)),
    0,
  );
  return new Decimal(currency.usd).times(1 + currency.volatility * movement);
}

/** Returns the price of one unit of `base` in the currency `quote`, before the exchange's spread. */
export function midPrice(base: string, quote: string, age: number): Decimal {
  return usdPrice(base, age).div(usdPrice(quote, age));
}

export function pairRates(base: string, quote: string, age: number) {
  const middle = midPrice(base, quote, age);
  return {
    buy: middle.times(1 + spread).toSignificantDigits(10),
    sell: middle.times(1 - spread).toSignificantDigits(10),
  };
}

export function listRates(age: number) {
  return [...cryptoTickers, ...walletTickers].flatMap((base) =>
    referenceTickers.filter((quote) => quote !== base).map((quote) => describeRate(base, quote, age)),
  );
}

function describeRate(base: string, quote: string, age: number) {
  const { buy, sell } = pairRates(base, quote, age);
  const yesterday = midPrice(base, quote, age - milliseconds({ days: 1 }));
  return {
    ticker: `${base}_${quote}`,
    buy_rate: buy.toFixed(),
    sell_rate: sell.toFixed(),
    variation: midPrice(base, quote, age).div(yesterday).minus(1).times(100).toFixed(2),
  };
}
