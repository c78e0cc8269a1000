import { Decimal } from 'decimal.js';
import { nonEmptyText, oneOf } from '../../http/fields.ts';
import { Refusal } from '../../http/refusal.ts';
import { route } from '../../http/router.ts';
import { sideAccount } from '../../world/books.ts';
import { currencies, offeredTickers } from '../../world/currencies.ts';
import type { Customer } from '../../world/customers.ts';
import { valueIn } from '../../world/pricing.ts';
import { createCustomerState } from '../../world/state.ts';
import type { World } from '../../world/world.ts';

/** Names of the customer's accounts that the service currently can't read. Tests add them. */
export const unreadableAccounts = createCustomerState(() => new Set<string>());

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
        const holdingsIn = (account: string) => holdings(customer, account, query.ref_currency, world);
        const unreadable = unreadableAccounts(customer, world);
        const children = [
          { kind: 'account', name: 'qz_wallet', label: 'Wallet', holdings: holdingsIn(customer.uuid) },
          {
            kind: 'account',
            name: 'vex_marq',
            label: 'Trade',
            holdings: holdingsIn(sideAccount(customer.uuid, 'trade')),
          },
          {
            kind: 'account',
            name: 'defi',
            label: 'DeFi',
            holdings: holdingsIn(sideAccount(customer.uuid, 'defi')),
          },
        ].map(({ holdings: all, ...node }) => {
          const success = !unreadable.has(node.name);
          const currencies = success ? all : [];
          const summary = success ? summarize(currencies) : { total_fiat: '', total_reference_currency: '' };
          return { ...node, success, config, children: [], currencies, summary };
        });
        return {
          data: { config, summary: summarize(children.flatMap((node) => node.currencies)), children },
        };
      },
    }),
    route({
      method: 'GET',
      path: '/api/v1/balances/pnl/daily/',
      needs: 'session',
      answer({ customer }, world) {
        const { clock } = world;
        const now = total(customer, clock.age(), world);
        const morning = total(customer, clock.age(new Date(clock.now()).setUTCHours(0, 0, 0, 0)), world);
        const change = now.minus(morning);
        const percentage = morning.isZero() ? morning : change.div(morning).times(100);
        const { decimals = 2 } = currencies.get(customer.account.reference_currency) ?? {};
        return {
          data: {
            summary: { daily_pnl: change.toFixed(decimals), daily_pnl_percentage: percentage.toFixed(2) },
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
function holdings({ account }: Customer, bookAccount: string, reference: string, world: World): Holding[] {
  const age = world.clock.age();
  const value = (ticker: string, amount: Decimal, currency: string) =>
    valueIn(currency, ticker, amount, age)
      .toDecimalPlaces(currencies.get(currency)?.decimals ?? 2)
      .toFixed();
  return offeredTickers(account)
    .map((ticker) => ({ ticker, amount: world.books.balance(bookAccount, ticker) }))
    .filter(({ amount }) => amount.gt(0))
    .map(({ ticker, amount }) => ({
      currency: ticker,
      currency_name: currencies.get(ticker)?.name ?? ticker,
      amount: amount.toFixed(),
      amount_fiat: value(ticker, amount, account.currency),
      amount_reference: value(ticker, amount, reference),
    }))
    .sort((one, other) => Number(other.amount_fiat) - Number(one.amount_fiat));
}

function summarize(rows: Holding[]) {
  const sum = (field: 'amount_fiat' | 'amount_reference') =>
    rows.reduce((total, row) => total.plus(row[field]), new Decimal(0)).toFixed();
  return { total_fiat: sum('amount_fiat'), total_reference_currency: sum('amount_reference') };
}

/** Returns the value of today's holdings at the prices of a moment, in the reference currency. */
function total({ account, uuid }: Customer, age: number, world: World): Decimal {
  return offeredTickers(account).reduce(
    (sum, ticker) =>
      sum.plus(valueIn(account.reference_currency, ticker, world.books.balance(uuid, ticker), age)),
    new Decimal(0),
  );
}
