import { Decimal } from 'decimal.js';
import { amount, nonEmptyText, nullable, text } from '../../http/fields.ts';
import { Refusal } from '../../http/refusal.ts';
import { route } from '../../http/router.ts';
import { roundToCurrency, toUnits } from '../../world/books.ts';
import { getGatewayFee, getTradeFee } from '../../world/gateways.ts';
import { getPairRates } from '../../world/market.ts';
import {
  altFeeCurrency,
  getPrices,
  getValueIn,
  priceCredit,
  priceDebit,
  type Trade,
} from '../../world/pricing.ts';
import { createPaymentQuote, createQuote, type Quote, quoteLifetime } from '../../world/quotes.ts';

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
        const isCoinFiatPair = getPrices(base, fiat, world.clock.age()).action === 'SELL';
        const isAltPairValid = body.alt_currency_pair === null || body.alt_currency_pair === altPair;
        if (!isCoinFiatPair || !isAltPairValid) throw new Refusal(400, 'Invalid currency pair.');
        const quote = createQuote(customer, body.currency_pair, world);
        const rates = getPairRates(base, fiat, world.clock.age());
        const altRates = getPairRates(altFeeCurrency, fiat, world.clock.age());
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
        const { from_currency: from, to_currency: to, amount_currency: amountCurrency } = body;
        if (amountCurrency !== from && amountCurrency !== to)
          throw new Refusal(400, { amount_currency: ['Must be one of the two currencies.'] });
        // Throws if the amount has too many decimals.
        toUnits(body.amount, amountCurrency);
        const prices = getPrices(from, to, world.clock.age());
        const feePercent = getTradeFee(customer.account.country, 'balance', prices, world);
        const priceTrade = amountCurrency === from ? priceDebit : priceCredit;
        const trade = priceTrade(prices, body.amount, feePercent);
        const quote = createQuote(customer, prices.pair, world, trade);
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
        const { from_currency: from, to_currency: to, to_amount: price, gateway } = body;
        // Throws if the gateway accepts no payments, or if the price has too many decimals.
        getGatewayFee(customer.account.country, gateway, 'PAY', world);
        toUnits(price, to);
        const rate = from === to ? new Decimal(1) : getPrices(from, to, world.clock.age()).rate;
        const debit = roundToCurrency(price.div(rate), from, Decimal.ROUND_HALF_UP);
        const quote = createPaymentQuote(customer, { gateway, from, to, amount: price, debit }, world);
        return { uuid: quote.uuid, rate: rate.toFixed() };
      },
    }),
  ],
};

function describeQuote({ uuid, expiresAt }: Quote, { prices, alternative }: Trade) {
  const { action, from, to, pair } = prices;
  return {
    uuid,
    action,
    currency_pair: pair,
    from_currency: from,
    to_currency: to,
    alt_currency_pair: alternative && `${altFeeCurrency}_${action === 'BUY' ? from : to}`,
    expires_at: new Date(expiresAt).toISOString(),
  };
}

const invertRate = (rate: Decimal) => new Decimal(1).div(rate).toSignificantDigits(10).toFixed();

function describeSwap({ age }: Quote, { prices, debit, credit, fee }: Trade) {
  return {
    rate: prices.rate.toFixed(),
    inverted_rate: invertRate(prices.rate),
    rate_usd: getValueIn('USD', prices.from, new Decimal(1), age).toSignificantDigits(10).toFixed(),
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
  const { buy, sell } = getPairRates(coin, fiat, age);
  return {
    buy_rate: buy.toFixed(),
    sell_rate: sell.toFixed(),
    inverted_buy_rate: invertRate(buy),
    inverted_sell_rate: invertRate(sell),
    amounts: { amount_from: debit.toFixed(), amount_to: credit.toFixed(), fee: fee.toFixed() },
    amounts_using_alt: alternative && {
      amount_to: alternative.credit.toFixed(),
      fee: '0',
      fee_alt: alternative.fee.toFixed(),
    },
  };
}
