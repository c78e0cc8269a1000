import { type Decimal, toDecimal } from '@zelto/core-library';
import type { KnownBalances } from '@/api/actions/balancesTreeActions';
import type { RootState } from '@/store/rootReducer';
import type { BalanceCurrencyEntry, BalanceSummary, BalanceWalletState } from '@/store/slices/balanceWallet';
import { amountOf, isAmountKnown, NOTHING } from '../amounts';
import type { ReadingState } from '../readings/readingState';
import type { DailyPnl } from './balancesRequests';

export const balanceWalletSelectors = (
  state: RootState,
): Omit<BalanceWalletState, 'data'> & { data: KnownBalances } => state.balanceWallet;

const TOP_CURRENCIES = 3;

const ACCOUNTS = ['wallet', 'trade', 'defi'] as const;
export type AccountName = (typeof ACCOUNTS)[number];

/** What the accounts are worth together, in the reference currency. */
export const totalOf = (balances: KnownBalances, ...accounts: AccountName[]): Decimal =>
  accounts.reduce(
    (total, account) => total.plus(amountOf(balances[account]?.summary?.total_reference_currency)),
    NOTHING,
  );

/** The same for the eye: nothing where only accounts whose worth isn't told could make more than 0 of it. */
export function knownTotalOf(balances: KnownBalances, ...accounts: AccountName[]): string | undefined {
  const total = totalOf(balances, ...accounts);
  const isTold = accounts.every(
    (account) => !balances[account] || isAmountKnown(balances[account].summary.total_reference_currency),
  );
  return isTold || !total.isZero() ? total.toString() : undefined;
}

/** Whether the service could read every account: the grand total lacks the others. */
export const isComplete = (balances: KnownBalances): boolean =>
  ACCOUNTS.every((account) => !balances[account] || balances[account].success);

/**
 * What everything is worth, in one of its two moneys; nothing when the service couldn't tell. A total of nothing that
 * lacks an account is no answer either.
 */
export function grandTotal(balances: KnownBalances, money: keyof BalanceSummary): string | undefined {
  const total = balances.summary?.[money];
  const isTold = isAmountKnown(total) && (isComplete(balances) || !amountOf(total).isZero());
  return isTold ? total : undefined;
}

type Tree = Pick<BalanceWalletState, 'isError' | 'isFetching'> & { data: KnownBalances };

/** Totals of another currency, asked for before the customer changed it, are never shown. */
export function totalsStateOf(
  { data, isError, isFetching }: Tree,
  referenceCurrency: string | undefined,
): ReadingState {
  if (referenceCurrency && data.requestedIn === referenceCurrency) return 'known';
  return isError && !isFetching ? 'failed' : 'loading';
}

/** The same of the grand total, which an answer may lack. */
export function grandTotalStateOf(tree: Tree, referenceCurrency: string | undefined): ReadingState {
  const state = totalsStateOf(tree, referenceCurrency);
  if (state !== 'known' || grandTotal(tree.data, 'total_reference_currency')) return state;
  return tree.isFetching ? 'loading' : 'failed';
}

/** In coins. */
const SMALLEST_UNPRICED = '0.0001';

/** Coins may have no price any more, and are still the customer's. Dust has no worth either. */
export const isUnpriced = ({ amount, amount_fiat }: BalanceCurrencyEntry): boolean =>
  amountOf(amount_fiat).isZero() && amountOf(amount).gte(SMALLEST_UNPRICED);

/** The most valuable holdings, the largest first. */
export function topCurrencies(entries: readonly BalanceCurrencyEntry[] = []): string[] {
  return entries
    .filter(({ amount_reference }) => amountOf(amount_reference).gt(0))
    .sort((one, other) => amountOf(other.amount_reference).cmp(amountOf(one.amount_reference)))
    .slice(0, TOP_CURRENCIES)
    .map(({ currency }) => currency);
}

/** Looks at the percentage too: a small loss in a valuable currency is rounded to an amount of 0. */
export const isNegativePnl = ({ summary }: DailyPnl): boolean =>
  [summary.daily_pnl, summary.daily_pnl_percentage].some((change) => toDecimal(change).lt(0));
