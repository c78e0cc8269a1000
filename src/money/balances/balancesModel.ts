import { type Decimal, toDecimal } from '@zelto/core-library';
import type { AccountBalances } from '@/api/actions/balancesTreeActions';
import type { RootState } from '@/store/rootReducer';
import type { BalanceCurrencyEntry, BalanceSummary, BalanceWalletState } from '@/store/slices/balanceWallet';
import { amountOf, isNumericAmount, ZERO } from '../amounts';
import type { ResourceState } from '../resources/resourceState';
import type { DailyPnl } from './balancesRequests';

export const balanceWalletSelectors = (
  state: RootState,
): Omit<BalanceWalletState, 'data'> & { data: AccountBalances } => state.balanceWallet;

const TOP_CURRENCIES = 3;

const ACCOUNTS = ['wallet', 'trade', 'defi'] as const;
export type AccountName = (typeof ACCOUNTS)[number];

/** Returns the total value of the accounts in the reference currency. */
export const totalOf = (balances: AccountBalances, ...accounts: AccountName[]): Decimal =>
  accounts.reduce(
    (total, account) => total.plus(amountOf(balances[account]?.summary?.total_reference_currency)),
    ZERO,
  );

/**
 * Returns the total of `totalOf` for display; undefined if it is 0 but the value of an account is unknown.
 */
export function knownTotalOf(balances: AccountBalances, ...accounts: AccountName[]): string | undefined {
  const total = totalOf(balances, ...accounts);
  const isLoaded = accounts.every(
    (account) => !balances[account] || isNumericAmount(balances[account].summary.total_reference_currency),
  );
  return isLoaded || !total.isZero() ? total.toString() : undefined;
}

/** Whether the service could read every account. The grand total leaves out those that it couldn't read. */
export const isComplete = (balances: AccountBalances): boolean =>
  ACCOUNTS.every((account) => !balances[account] || balances[account].success);

/**
 * Returns the value of all accounts together, in the local or the reference currency. Undefined if the
 * service didn't send it, or if it is 0 although an account couldn't be read.
 */
export function grandTotal(balances: AccountBalances, money: keyof BalanceSummary): string | undefined {
  const total = balances.summary?.[money];
  const isLoaded = isNumericAmount(total) && (isComplete(balances) || !amountOf(total).isZero());
  return isLoaded ? total : undefined;
}

type Tree = Pick<BalanceWalletState, 'isError' | 'isFetching'> & { data: AccountBalances };

/**
 * Returns the state of the totals. They aren't known if they were requested in another currency than the
 * current one.
 */
export function totalsStateOf(
  { data, isError, isFetching }: Tree,
  referenceCurrency: string | undefined,
): ResourceState {
  if (referenceCurrency && data.requestedIn === referenceCurrency) return 'success';
  return isError && !isFetching ? 'error' : 'loading';
}

/** Returns the state of the grand total, which a response may leave out. */
export function grandTotalStateOf(tree: Tree, referenceCurrency: string | undefined): ResourceState {
  const state = totalsStateOf(tree, referenceCurrency);
  if (state !== 'success' || grandTotal(tree.data, 'total_reference_currency')) return state;
  return tree.isFetching ? 'loading' : 'error';
}

/** The smallest amount of coins that can count as unpriced. */
const SMALLEST_UNPRICED = '0.0001';

/**
 * Whether a holding has no price any more, although the customer still owns it. Tiny amounts are excluded,
 * since their value is 0 even with a price.
 */
export const isUnpriced = ({ amount, amount_fiat }: BalanceCurrencyEntry): boolean =>
  amountOf(amount_fiat).isZero() && amountOf(amount).gte(SMALLEST_UNPRICED);

/** Returns the tickers of the most valuable holdings, the highest value first. */
export function topCurrencies(entries: readonly BalanceCurrencyEntry[] = []): string[] {
  return entries
    .filter(({ amount_reference }) => amountOf(amount_reference).gt(0))
    .sort((one, other) => amountOf(other.amount_reference).cmp(amountOf(one.amount_reference)))
    .slice(0, TOP_CURRENCIES)
    .map(({ currency }) => currency);
}

/**
 * Whether the result is a loss. The percentage is checked too, because a small loss in a valuable currency is
 * rounded to an amount of 0.
 */
export const isNegativePnl = ({ summary }: DailyPnl): boolean =>
  [summary.daily_pnl, summary.daily_pnl_percentage].some((change) => toDecimal(change).lt(0));
