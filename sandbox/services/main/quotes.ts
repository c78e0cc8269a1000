import { Decimal } from 'decimal.js';
import { amount, nonEmptyText, nullable, text } from '../../http/fields.ts';
import { Refusal } from '../../http/refusal.ts';
import { route } from '../../http/router.ts';
import { roundToCurrency, toUnits } from '../../world/books.ts';
import { feeOf, tradeFeeOf } from '../../world/gateways.ts';
import { pairRates } from '../../world/market.ts';
import {
  altFeeCurrency,
  priceCredit,
  priceDebit,
  pricesAt,
  type Trade,
  valueIn,
} from '../../world/pricing.ts';
import { promise, promisePayment, type Quote, quoteLifetime } from '../../world/quotes.ts';

export const quotes = {
  prefix: '/main',
  routes: [
    // Quotes the buy and sell rates of a coin in fiat money, for any amount.
    route({
      method: 'POST',
      path: '/api/v3/transactions/promises/',
      needs: 'session',
      body: { currency_pair: nonEmptyText, alt_currency_pair: nullable(text) },
      answer({ customer, body }, world) {
        const [base = '', fiat = ''] = body.currency_pair.split('_');
        const altPair = `${altFeeCurrency}_${fiat}`;
        if (
          pricesAt(base, fiat, world.clock.age()).action !== 'SELL' ||
          (body.alt_currency_pair ?? altPair) !== altPair
        )
          throw new Refusal(400, 'Invalid currency pair.');
        const quote = promise(customer, body.currency_pair, world);
        const rates = pairRates(base, fiat, world.clock.age());
        const altRates = pairRates(altFeeCurrency, fiat, world.clock.age());
        return {
          uuid: quote.uuid,
          currency_pair: body.currency_pair,
          alt_currency_pair: body.alt_currency_pair,
          buy_rate: rates.buy.toFixed(),
          sell_rate: rates.sell.toFixed(),
          alt_buy_rate: altRates.buy.toFixed(),
          alt_sell_rate: altRates.sell.toFixed(),
          created_at: Math.floor(world.clock.now() / 1000),
          expires_in: quoteLifetime,
        };
      },
    }),
    // Quotes a swap. The quote is valid only for the requested amount.
    route({
      method: 'POST',
      path: '/api/v3/transactions/promises/swap/',
      needs: 'session',
      body: { from_currency: nonEmptyText, to_currency: nonEmptyText, amount, amount_currency: nonEmptyText },
      answer({ customer, body }, world) {
        const { from_currency: from, to_currency: to, amount_currency: counted } = body;
        if (counted !== from && counted !== to)
          throw new Refusal(400, { amount_currency: ['Must be one of the two currencies.'] });
        toUnits(body.amount, counted);
        const prices = pricesAt(from, to, world.clock.age());
        const fee = tradeFeeOf(customer.account.country, 'balance', prices, world);
        const trade = (counted === from ? priceDebit : priceCredit)(prices, body.amount, fee);
        const quote = promise(customer, prices.pair, world, trade);
        return {
          ...describeQuote(quote, trade),
          ...(prices.action === 'SWAP' ? describeSwap(quote, trade) : describeTrade(quote, trade)),
        };
      },
    }),
    // Quotes what a payment costs in the currency that the customer pays with.
    route({
      method: 'POST',
      path: '/api/v3/transactions/promises/pay/',
      needs: 'session',
      body: {
        from_currency: nonEmptyText,
        to_currency: nonEmptyText,
        to_amount: amount,
        gateway: nonEmptyText,
      },
      answer({ customer, body }, world) {
        const { from_currency: from, to_currency: to, to_amount: paid, gateway } = body;
        feeOf(customer.account.country, gateway, 'PAY', world);
        toUnits(paid, to);
        const rate = from === to ? new Decimal(1) : pricesAt(from, to, world.clock.age()).rate;
        const payment = {
          gateway,
          from,
          to,
          amount: paid,
          debit: roundToCurrency(paid.div(rate), from, Decimal.ROUND_HALF_UP),
        };
        return { uuid: promisePayment(customer, payment, world).uuid, rate: rate.toFixed() };
      },
    }),
  ],
};

function describeQuote({ uuid, expires }: Quote, { prices, alternative }: Trade) {
  const { action, from, to, pair } = prices;
  return {
    uuid,
    action,
    currency_pair: pair,
    from_currency: from,
    to_currency: to,
    alt_currency_pair: alternative && `${altFeeCurrency}_${action === 'BUY' ? from : to}`,
    expires_at: new Date(expires).toISOString(),
  };
}

const invert = (rate: Decimal) => new Decimal(1).div(rate).toSignificantDigits(10).toFixed();

function describeSwap({ age }: Quote, { prices, debit, credit, fee }: Trade) {
  return {
    rate: prices.rate.toFixed(),
    inverted_rate: invert(prices.rate),
    rate_usd: valueIn('USD', prices.from, new Decimal(1), age).toSignificantDigits(10).toFixed(),
    amount_from: debit.toFixed(),
    amount_to: credit.toFixed(),
    fee: fee.toFixed(),
  };
}

/**
 * Describes a buy or sell. Includes the amounts that apply if the customer pays the fee in the reward coin.
 */
function describeTrade({ age }: Quote, { prices, debit, credit, fee, alternative }: Trade) {
  const [coin, fiat] = prices.action === 'BUY' ? [prices.to, prices.from] : [prices.from, prices.to];
  const { buy, sell } = pairRates(coin, fiat, age);
  return {
    buy_rate: buy.toFixed(),
    sell_rate: sell.toFixed(),
    inverted_buy_rate: invert(buy),
    inverted_sell_rate: invert(sell),
    amounts: { amount_from: debit.toFixed(), amount_to: credit.toFixed(), fee: fee.toFixed() },
    amounts_using_alt: alternative && {
      amount_to: alternative.credit.toFixed(),
      fee: '0',
      fee_alt: alternative.fee.toFixed(),
    },
  };
}
