import { Decimal } from 'decimal.js';
import { nonEmptyText, oneOf } from '../../http/fields.ts';
import { Refusal } from '../../http/refusal.ts';
import { route } from '../../http/router.ts';
import { getSideAccount } from '../../world/books.ts';
import { currencies, getCurrencyName, getOfferedTickers } from '../../world/currencies.ts';
import type { Customer } from '../../world/customers.ts';
import { getValueIn } from '../../world/pricing.ts';
import { createCustomerState } from '../../world/state.ts';
import { getTransactions } from '../../world/transactions.ts';
import type { World } from '../../world/world.ts';

/** Names of the customer's accounts that the service currently can't read. Tests add them. */
export const getUnreadableAccounts = createCustomerState(() => new Set<string>());

export const balancesTree = {
  prefix: '/vorrel',
  routes: [
    route({
      method: 'GET',
      path: '/api/v1/balances/',
      needs: 'session',
      query: { ref_currency: nonEmptyText, force_reload: oneOf('true', 'false') },
      answer({ customer, query }, world) {
        const { country, currency } = customer.account;
        if (!currencies.has(query.ref_currency))
          throw new Refusal(400, { detail: [{ detail: 'Unknown reference currency.', code: 'BAL_0001' }] });
        const config = { country, fiat_symbol: currency, reference_currency_symbol: query.ref_currency };
        const unreadable = getUnreadableAccounts(customer, world);
        const describeAccount = (name: string, label: string, bookAccount: string) => {
          const account = { kind: 'account', name, label, config, children: [] };
          if (unreadable.has(name)) {
            const summary = { total_fiat: '', total_reference_currency: '' };
            return { ...account, success: false, currencies: [], summary };
          }
          const holdings = getHoldings(customer, bookAccount, query.ref_currency, world);
          return { ...account, success: true, currencies: holdings, summary: summarize(holdings) };
        };
        const children = [
          describeAccount('qz_wallet', 'Wallet', customer.uuid),
          describeAccount('vex_marq', 'Trade', getSideAccount(customer.uuid, 'trade')),
          describeAccount('defi', 'DeFi', getSideAccount(customer.uuid, 'defi')),
        ];
        const summary = summarize(children.flatMap((account) => account.currencies));
        return { data: { config, summary, children } };
      },
    }),
    route({
      method: 'GET',
      path: '/api/v1/balances/pnl/daily/',
      needs: 'session',
      answer({ customer }, world) {
        const { clock } = world;
        const midnight = new Date(clock.now()).setUTCHours(0, 0, 0, 0);
        const currentValue = getTotalValue(customer, clock.age(), world);
        // What came in or left since then counts as if it had done so at midnight. Trades count as they were.
        const valueAtMidnight = getTotalValue(customer, clock.age(midnight), world).minus(
          getTradedValue(customer, midnight, world),
        );
        const profit = currentValue.minus(valueAtMidnight);
        const percentage = valueAtMidnight.isZero() ? new Decimal(0) : profit.div(valueAtMidnight).times(100);
        const { decimals = 2 } = currencies.get(customer.account.reference_currency) ?? {};
        return {
          data: {
            summary: { daily_pnl: profit.toFixed(decimals), daily_pnl_percentage: percentage.toFixed(2) },
          },
        };
      },
    }),
  ],
};

interface Holding {
  currency: string;
  currency_name: string;
  amount: string;
  amount_fiat: string;
  amount_reference: string;
}

/** Returns the holdings in one of the customer's accounts, the most valuable first. */
function getHoldings(
  { account, language }: Customer,
  bookAccount: string,
  referenceCurrency: string,
  world: World,
): Holding[] {
  const age = world.clock.age();
  const formatValue = (ticker: string, amount: Decimal, currency: string) =>
    getValueIn(currency, ticker, amount, age)
      .toDecimalPlaces(currencies.get(currency)?.decimals ?? 2)
      .toFixed();
  return getOfferedTickers(account)
    .map((ticker) => ({ ticker, amount: world.books.balance(bookAccount, ticker) }))
    .filter(({ amount }) => amount.gt(0))
    .map(({ ticker, amount }) => ({
      currency: ticker,
      currency_name: getCurrencyName(ticker, language),
      amount: amount.toFixed(),
      amount_fiat: formatValue(ticker, amount, account.currency),
      amount_reference: formatValue(ticker, amount, referenceCurrency),
    }))
    .sort((a, b) => Number(b.amount_fiat) - Number(a.amount_fiat));
}

function summarize(holdings: Holding[]) {
  const sum = (field: 'amount_fiat' | 'amount_reference') =>
    holdings.reduce((total, holding) => total.plus(holding[field]), new Decimal(0)).toFixed();
  return { total_fiat: sum('amount_fiat'), total_reference_currency: sum('amount_reference') };
}

/** Returns the value of today's holdings at the prices of a moment, in the reference currency. */
function getTotalValue({ account, uuid }: Customer, age: number, world: World): Decimal {
  return getOfferedTickers(account).reduce(
    (sum, ticker) =>
      sum.plus(getValueIn(account.reference_currency, ticker, world.books.balance(uuid, ticker), age)),
    new Decimal(0),
  );
}

/** Returns by how much trades have changed the balances since a moment, at the prices of that moment. */
function getTradedValue(customer: Customer, since: number, world: World): Decimal {
  const getValue = (ticker: string, amount: string) =>
    getValueIn(customer.account.reference_currency, ticker, new Decimal(amount), world.clock.age(since));
  let sum = new Decimal(0);
  for (const transaction of getTransactions(customer, world)) {
    const { txn_type, txn_class, gateway, status, address_to, date_created } = transaction;
    const isTrade = txn_class === 'TRADE' && gateway === 'balance' && status === 'COM';
    // Coins that were bought for an address never reached the balance.
    if (!isTrade || address_to || Date.parse(date_created) < since) continue;
    const { currency_pair, amount, crypto_amount, alt_fee, alt_fee_currency } = transaction;
    const [base = '', quote = ''] = currency_pair.split('_');
    const bought = getValue(base, crypto_amount).minus(getValue(quote, amount));
    sum = sum.plus(txn_type === 'BUY' ? bought : bought.neg());
    if (alt_fee && alt_fee_currency) sum = sum.minus(getValue(alt_fee_currency, alt_fee));
  }
  return sum;
}
