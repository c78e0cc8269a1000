import type { Decimal } from 'decimal.js';
import { Refusal } from '../../http/refusal.ts';
import { house } from '../books.ts';
import type { Customer } from '../customers.ts';
import { getTradeFee } from '../gateways.ts';
import { getLimitCurrency } from '../limits.ts';
import { type MoneyMovement, moveMoney } from '../movement.ts';
import { altFeeCurrency, getPrices, getValueIn, priceDebit, type Trade } from '../pricing.ts';
import { findQuote } from '../quotes.ts';
import type { Transaction } from '../transactions.ts';
import type { World } from '../world.ts';

export interface TradeOrder {
  txn_type: 'BUY' | 'SELL' | 'SWAP';
  /**
   * For purchases, the amount of fiat money. Otherwise the amount of the coin that the customer sells or
   * swaps.
   */
  amount: Decimal;
  currency_pair: string;
  gateway: string;
  gateway_data: Record<string, unknown>;
  /** Whether the fee is paid in the reward coin. */
  alternative_fee: boolean;
  /** The id of the quote. Only trades through external gateways need none. */
  promise?: string;
}

export function trade(order: TradeOrder, customer: Customer, world: World): Transaction {
  const { txn_type: action, amount, currency_pair: pair, gateway } = order;
  const [baseCurrency = '', quoteCurrency = ''] = pair.split('_');
  const [from, to] = action === 'BUY' ? [quoteCurrency, baseCurrency] : [baseCurrency, quoteCurrency];
  if (!order.promise && gateway === 'balance')
    throw new Refusal(400, { promise: ['This field is required.'] });
  const quote = order.promise ? findQuote(order.promise, pair, amount, customer, world) : undefined;
  const prices = quote?.trade?.prices ?? getPrices(from, to, quote?.age ?? world.clock.age());
  if (prices.action !== action) throw new Refusal(400, { txn_type: [`${pair} is no ${action}.`] });
  let pricedTrade = quote?.trade;
  if (!pricedTrade) {
    const feePercent = getTradeFee(customer.account.country, gateway, prices, world);
    pricedTrade = priceDebit(prices, amount, feePercent);
  }

  const createMovement = gateway === 'balance' ? createBalanceMovement : createGatewayMovement;
  const movement = createMovement(pricedTrade, order, customer.uuid);
  const limit = { gateway, action, amount: getLimitUsage(pricedTrade, customer, world) };
  const transaction = moveMoney({ ...movement, limit }, customer, world);
  if (quote) quote.isUsed = true;
  return transaction;
}

/** Returns how much of the limits a trade uses: its fiat amount, or the value of a swap in dollars. */
function getLimitUsage({ prices, debit, credit, fee }: Trade, customer: Customer, world: World): Decimal {
  if (prices.action === 'BUY') return debit;
  if (prices.action === 'SELL') return credit.plus(fee);
  return getValueIn(getLimitCurrency(customer, 'SWAP'), prices.from, debit, world.clock.age());
}

/** Returns the movement for a trade between the customer's balances. */
function createBalanceMovement(pricedTrade: Trade, order: TradeOrder, account: string): MoneyMovement {
  const { prices, debit, credit, fee, feeCurrency } = pricedTrade;
  const { from, to } = prices;
  const { stock, fees } = house;
  const alternative = order.alternative_fee ? pricedTrade.alternative : null;
  if (order.alternative_fee && !alternative)
    throw new Refusal(400, { alternative_fee: ['A swap pays its fee in the currency swapped.'] });
  const historyEntry = describeTrade(pricedTrade, order, alternative);
  const debits = [{ from: account, to: stock, currency: from, amount: debit }];
  if (alternative)
    return {
      historyEntry,
      debits: [...debits, { from: account, to: fees, currency: altFeeCurrency, amount: alternative.fee }],
      credits: [{ from: stock, to: account, currency: to, amount: alternative.credit }],
    };
  return {
    historyEntry,
    debits,
    credits: [
      { from: stock, to: fees, currency: feeCurrency, amount: fee },
      { from: stock, to: account, currency: to, amount: credit },
    ],
  };
}

/**
 * Returns the movement for a trade through an external gateway. A purchase waits for the customer's payment;
 * the money of a sale goes to the customer's external account.
 */
function createGatewayMovement(pricedTrade: Trade, order: TradeOrder, account: string): MoneyMovement {
  const { prices, debit, credit, fee, feeCurrency } = pricedTrade;
  const { stock, fees, outside } = house;
  const historyEntry = describeTrade(pricedTrade, order);
  const feeEntry = { from: stock, to: fees, currency: feeCurrency, amount: fee };
  if (prices.action === 'BUY')
    return {
      historyEntry,
      duration: { as: 'PEN', minutes: 1 },
      credits: [
        { from: outside, to: stock, currency: prices.from, amount: debit },
        feeEntry,
        { from: stock, to: account, currency: prices.to, amount: credit },
      ],
    };
  return {
    historyEntry,
    duration: { as: 'PRO', minutes: 1 },
    debits: [{ from: account, to: stock, currency: prices.from, amount: debit }],
    credits: [feeEntry, { from: stock, to: outside, currency: prices.to, amount: credit }],
  };
}

/** Returns the fields of a trade in the history. `alternative` is set if the fee is paid in the reward coin. */
export function describeTrade(
  pricedTrade: Trade,
  order: Pick<TradeOrder, 'gateway' | 'gateway_data'>,
  alternative: Trade['alternative'] = null,
) {
  const { prices, debit, credit, fee, feeCurrency } = pricedTrade;
  const isBuy = prices.action === 'BUY';
  const isSwap = prices.action === 'SWAP';
  const received = alternative?.credit ?? credit;
  const [amount, cryptoAmount] = isBuy ? [debit, received] : [received, debit];
  return {
    txn_type: prices.action,
    txn_class: 'TRADE',
    gateway: order.gateway,
    gateway_data: order.gateway_data,
    currency_pair: prices.pair,
    amount: amount.toFixed(),
    crypto_amount: cryptoAmount.toFixed(),
    currency: isBuy ? prices.from : prices.to,
    rate_currency: prices.rate.toFixed(),
    fee: alternative || isSwap ? '0' : fee.toFixed(),
    alt_fee: alternative ? alternative.fee.toFixed() : null,
    alt_fee_currency: alternative ? altFeeCurrency : null,
    total: amount.toFixed(),
    is_swap: isSwap,
    extra_data: isSwap ? { fee: fee.toFixed(), source_currency: feeCurrency } : {},
  };
}
