import { Decimal } from 'decimal.js';
import { formatInCurrency } from '../books.ts';
import { currencies } from '../currencies.ts';
import type { Customer } from '../customers.ts';
import { pairRates } from '../market.ts';
import type { World } from '../world.ts';

/**
 * Returns the amount fields of a transaction. Coins are valued in the customer's own currency, at the price
 * for buying them, as the application shows it before they are sent.
 */
export function describeAmount(
  amount: Decimal,
  currency: string,
  customer: Customer,
  world: World,
  fee = new Decimal(0),
) {
  const { currency: local } = customer.account;
  if (currencies.get(currency)?.type === 'FIAT') {
    const total = amount.plus(fee).toFixed();
    return { currency, currency_pair: `${currency}_${currency}`, amount: amount.toFixed(), total };
  }
  const price = pairRates(currency, local, world.clock.age()).buy;
  const value = (coins: Decimal) => formatInCurrency(coins.times(price), local);
  return {
    currency: local,
    currency_pair: `${currency}_${local}`,
    amount: value(amount),
    crypto_amount: amount.toFixed(),
    fee: value(fee),
    total: formatInCurrency(new Decimal(value(amount)).plus(value(fee)), local),
  };
}
