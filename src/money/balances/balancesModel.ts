import { type Decimal, toDecimal } from '@zelto/core-library';
import type { AccountBalances } from '@/api/actions/balancesTreeActions';
import type { RootState } from '@/store/rootReducer';
import type { BalanceCurrencyEntry, BalanceSummary, BalanceWalletState } from '@/store/slices/balanceWallet';
import { isNumericAmount, toAmount, ZERO } from '../amounts';
import type { ResourceState } from '../resources/resourceState';
import type { DailyPnl } from './balancesRequests';

export const balanceWalletSelectors = (
  state: RootState,
): Omit<BalanceWalletState, 'data'> & { data: AccountBalances } => state.balanceWallet;

const MAX_TOP_CURRENCIES = 3;

const ACCOUNTS = ['wallet', 'trade', 'defi'] as const;
export type AccountName = (typeof ACCOUNTS)[number];

/** Returns the total value of the accounts in the reference currency. */
export const getTotal = (balances: AccountBalances, ...accounts: AccountName[]): Decimal =>
  accounts.reduce(
    (total, account) => total.plus(toAmount(balances[account]?.summary?.total_reference_currency)),
    ZERO,
  );

/**
 * Returns the total of `getTotal` for display; undefined if it is 0 but the value of an account is unknown.
 */
export function getKnownTotal(balances: AccountBalances, ...accounts: AccountName[]): string | undefined {
  const total = getTotal(balances, ...accounts);
  const isEveryAccountKnown = accounts.every(
    (account) => !balances[account] || isNumericAmount(balances[account].summary.total_reference_currency),
  );
  return isEveryAccountKnown || !total.isZero() ? total.toString() : undefined;
}

/** Whether the service could read every account. The grand total leaves out those that it couldn't read. */
export const isEveryAccountLoaded = (balances: AccountBalances): boolean =>
  ACCOUNTS.every((account) => !balances[account] || balances[account].success);

/**
 * Returns the value of all accounts together, in the local or the reference currency. Undefined if the
 * service didn't send it, or if it is 0 although an account couldn't be read.
 */
export function getGrandTotal(balances: AccountBalances, field: keyof BalanceSummary): string | undefined {
  const total = balances.summary?.[field];
  const isKnown = isNumericAmount(total) && (isEveryAccountLoaded(balances) || !toAmount(total).isZero());
  return isKnown ? total : undefined;
}

type BalancesTree = Pick<BalanceWalletState, 'isError' | 'isFetching'> & { data: AccountBalances };

/**
 * Returns the state of the totals. Totals that were requested in an earlier reference currency don't count as
 * loaded.
 */
export function getTotalsState(
  { data, isError, isFetching }: BalancesTree,
  referenceCurrency: string | undefined,
): ResourceState {
  if (referenceCurrency && data.requestedIn === referenceCurrency) return 'success';
  return isError && !isFetching ? 'error' : 'loading';
}

/** Returns the state of the grand total, which a response may leave out. */
export function getGrandTotalState(tree: BalancesTree, referenceCurrency: string | undefined): ResourceState {
  const state = getTotalsState(tree, referenceCurrency);
  if (state !== 'success' || getGrandTotal(tree.data, 'total_reference_currency')) return state;
  return tree.isFetching ? 'loading' : 'error';
}

/** The value of smaller amounts is 0 even with a price. */
const MIN_UNPRICED_AMOUNT = '0.0001';

/** Whether the customer still owns a currency that has no price any more. */
export const isUnpriced = ({ amount, amount_fiat }: BalanceCurrencyEntry): boolean =>
  toAmount(amount_fiat).isZero() && toAmount(amount).gte(MIN_UNPRICED_AMOUNT);

/** Returns the tickers of the most valuable holdings, the highest value first. */
export function getTopCurrencies(entries: readonly BalanceCurrencyEntry[] = []): string[] {
  return entries
    .filter(({ amount_reference }) => toAmount(amount_reference).gt(0))
    .sort((first, second) => toAmount(second.amount_reference).cmp(toAmount(first.amount_reference)))
    .slice(0, MAX_TOP_CURRENCIES)
    .map(({ currency }) => currency);
}

/**
 * Whether the result is a loss. The percentage is checked too, because a small loss in a valuable currency is
 * rounded to an amount of 0.
 */
export const isNegativePnl = ({ summary }: DailyPnl): boolean =>
  [summary.daily_pnl, summary.daily_pnl_percentage].some((change) => toDecimal(change).lt(0));
