import type { Decimal } from 'decimal.js';
import { Refusal } from '../../http/refusal.ts';
import { type Entry, house } from '../books.ts';
import { milliseconds } from '../clock.ts';
import type { Customer } from '../customers.ts';
import { feeOf } from '../gateways.ts';
import { checkLimits, countTowardsLimits, limitCurrency } from '../limits.ts';
import { altFeeCurrency, priceDebit, pricesAt, type Trade, valueIn } from '../pricing.ts';
import { findQuote } from '../quotes.ts';
import { completeLater, recordTransaction, type Transaction } from '../transactions.ts';
import type { World } from '../world.ts';

export interface TradeOrder {
  txn_type: 'BUY' | 'SELL' | 'SWAP';
  /** What is given up: fiat money for a buy, else the coin. */
  amount: Decimal;
  currency_pair: string;
  gateway: string;
  gateway_data: Record<string, unknown>;
  /** Pay the fee in the reward coin. */
  alternative_fee: boolean;
  /** Only trades through outside gateways go without. */
  promise?: string;
}

/** How long money takes through a gateway outside. */
const outsideTime = milliseconds({ minutes: 1 });

export function trade(order: TradeOrder, customer: Customer, world: World): Transaction {
  const { txn_type: action, amount, currency_pair: pair, gateway } = order;
  const [base = '', quoteCurrency = ''] = pair.split('_');
  const [from, to] = action === 'BUY' ? [quoteCurrency, base] : [base, quoteCurrency];
  if (!order.promise && gateway === 'balance')
    throw new Refusal(400, { promise: ['This field is required.'] });
  const quote = order.promise ? findQuote(order.promise, pair, amount, customer, world) : undefined;
  const prices = quote?.trade?.prices ?? pricesAt(from, to, quote?.age ?? world.clock.age());
  if (prices.action !== action) throw new Refusal(400, { txn_type: [`${pair} is no ${action}.`] });
  const done = quote?.trade ?? priceDebit(prices, amount, feeOf(customer.account.country, gateway, action));
  const limited = limitedAmount(done, customer, world);
  checkLimits({ gateway, action, amount: limited }, customer, world);

  const transaction =
    gateway === 'balance'
      ? settle(done, order, customer, world)
      : settleOutside(done, order, customer, world);
  if (quote) quote.used = true;
  countTowardsLimits({ gateway, action, amount: limited }, customer, world);
  return transaction;
}

/** What a trade uses up of the limits: its fiat side, or the value of a swap. */
function limitedAmount({ prices, debit, credit, fee }: Trade, customer: Customer, world: World): Decimal {
  if (prices.action === 'BUY') return debit;
  if (prices.action === 'SELL') return credit.plus(fee);
  return valueIn(limitCurrency(customer, 'SWAP'), prices.from, debit, world.clock.age());
}

function settle(done: Trade, order: TradeOrder, customer: Customer, world: World): Transaction {
  const alternative = order.alternative_fee ? done.alternative : null;
  if (order.alternative_fee && !alternative)
    throw new Refusal(400, { alternative_fee: ['A swap pays its fee in the currency swapped.'] });
  world.books.post(tradeEntries(done, alternative, customer.uuid));
  return recordTransaction(customer, { ...describe(done, order, alternative), status: 'COM' }, world);
}

function tradeEntries(done: Trade, alternative: Trade['alternative'], account: string): Entry[] {
  const { prices, debit, credit, fee, feeCurrency } = done;
  const { from, to } = prices;
  const { stock, fees } = house;
  if (alternative)
    return [
      { from: account, to: stock, currency: from, amount: debit },
      { from: account, to: fees, currency: altFeeCurrency, amount: alternative.fee },
      { from: stock, to: account, currency: to, amount: alternative.credit },
    ];
  return [
    { from: account, to: stock, currency: from, amount: debit },
    { from: stock, to: fees, currency: feeCurrency, amount: fee },
    { from: stock, to: account, currency: to, amount: credit },
  ];
}

/** A buy waits for the customer's payment; the money of a sale leaves for the customer's account elsewhere. */
function settleOutside(done: Trade, order: TradeOrder, customer: Customer, world: World): Transaction {
  const { prices, debit, credit, fee, feeCurrency } = done;
  const { stock, fees, outside } = house;
  const account = customer.uuid;
  const fields = describe(done, order, null);
  if (prices.action === 'BUY') {
    const bought = recordTransaction(customer, { ...fields, status: 'PEN' }, world, () => {});
    completeLater(bought, outsideTime, world, () =>
      world.books.post([
        { from: outside, to: stock, currency: prices.from, amount: debit },
        { from: stock, to: fees, currency: feeCurrency, amount: fee },
        { from: stock, to: account, currency: prices.to, amount: credit },
      ]),
    );
    return bought;
  }
  world.books.post([{ from: account, to: stock, currency: prices.from, amount: debit }]);
  const giveBack = () =>
    world.books.post([{ from: stock, to: account, currency: prices.from, amount: debit }]);
  const sold = recordTransaction(customer, { ...fields, status: 'PRO' }, world, giveBack);
  completeLater(sold, outsideTime, world, () =>
    world.books.post([
      { from: stock, to: fees, currency: feeCurrency, amount: fee },
      { from: stock, to: outside, currency: prices.to, amount: credit },
    ]),
  );
  return sold;
}

function describe(done: Trade, order: TradeOrder, alternative: Trade['alternative']) {
  const { prices, debit, credit, fee, feeCurrency } = done;
  const received = alternative?.credit ?? credit;
  const [amount, cryptoAmount] = prices.action === 'BUY' ? [debit, received] : [received, debit];
  return {
    txn_type: prices.action,
    txn_class: 'TRADE',
    gateway: order.gateway,
    gateway_data: order.gateway_data,
    currency_pair: prices.pair,
    amount: amount.toFixed(),
    crypto_amount: cryptoAmount.toFixed(),
    currency: prices.action === 'BUY' ? prices.from : prices.to,
    rate_currency: prices.rate.toFixed(),
    fee: alternative || prices.action === 'SWAP' ? '0' : fee.toFixed(),
    alt_fee: alternative ? alternative.fee.toFixed() : null,
    alt_fee_currency: alternative ? altFeeCurrency : null,
    total: amount.toFixed(),
    txn_money: amount.toFixed(),
    is_swap: prices.action === 'SWAP',
    extra_data: prices.action === 'SWAP' ? { fee: fee.toFixed(), source_currency: feeCurrency } : {},
  };
}
