import { Decimal } from 'decimal.js';
import { formatInCurrency, roundToCurrency } from '../books.ts';
import { currencies } from '../currencies.ts';
import type { Customer } from '../customers.ts';
import { getPairRates } from '../market.ts';
import type { World } from '../world.ts';

/**
 * Returns the amount fields of a transaction. Coins are valued in the customer's own currency, at the price
 * for buying them and rounded down, as the application shows it before they are sent.
 */
export function describeAmount(
  amount: Decimal,
  currency: string,
  customer: Customer,
  world: World,
  fee = new Decimal(0),
) {
  const localCurrency = customer.account.currency;
  if (currencies.get(currency)?.type === 'FIAT') {
    const total = amount.plus(fee).toFixed();
    return { currency, currency_pair: `${currency}_${currency}`, amount: amount.toFixed(), total };
  }
  const price = getPairRates(currency, localCurrency, world.clock.age()).buy;
  const formatValue = (coins: Decimal) =>
    formatInCurrency(roundToCurrency(coins.times(price), localCurrency), localCurrency);
  const amountValue = formatValue(amount);
  const feeValue = formatValue(fee);
  return {
    currency: localCurrency,
    currency_pair: `${currency}_${localCurrency}`,
    amount: amountValue,
    crypto_amount: amount.toFixed(),
    fee: feeValue,
    // The sum of the rounded values, so that the fields add up.
    total: formatInCurrency(new Decimal(amountValue).plus(feeValue), localCurrency),
  };
}
