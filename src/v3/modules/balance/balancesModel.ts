import { Decimal, toDecimal } from '@zelto/core-library';
import type { KnownBalances } from '@/api/actions/balancesTreeActions';
import type { BalanceCurrencyEntry, BalanceSummary, BalanceWalletState } from '@/store/slices/balanceWallet';
import { type BalanceView, EnumBalanceViews } from './balanceViews';
import type { DailyPnl } from './services/balancesRequests';

const NOTHING = new Decimal(0);
/** Smaller amounts are what divisions leave behind. */
const DUST = new Decimal('0.000001');
/** In the customer's money: what is worth less isn't listed. */
const SMALLEST_LISTED = '0.009';
const TOP_CURRENCIES = 3;

/** Whatever is missing or can't be read counts as nothing, as does dust. */
export function amountOf(value: unknown): Decimal {
  const amount = toDecimal(value ?? '');
  return amount.isFinite() && amount.abs().gte(DUST) ? amount : NOTHING;
}

/** An amount that the service left out, or that is no number, is unknown and not 0. */
export const isAmountKnown = (amount: unknown): boolean =>
  `${amount ?? ''}`.trim() !== '' && toDecimal(amount).isFinite();

const ACCOUNTS = ['wallet', 'trade', 'defi'] as const;
export type AccountName = (typeof ACCOUNTS)[number];

/** What the accounts are worth together, in the reference currency. */
export const totalOf = (balances: KnownBalances, ...accounts: AccountName[]): Decimal =>
  accounts.reduce(
    (total, account) => total.plus(amountOf(balances[account]?.summary?.total_reference_currency)),
    NOTHING,
  );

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

/**
 * What can be said about totals in the reference currency. Those of another currency, asked for before the customer
 * changed it, are never shown.
 */
export type TotalsState = 'loading' | 'failed' | 'known';

type Tree = Pick<BalanceWalletState, 'isError' | 'isFetching'> & { data: KnownBalances };

export function totalsStateOf(
  { data, isError, isFetching }: Tree,
  referenceCurrency: string | undefined,
): TotalsState {
  if (referenceCurrency && data.requestedIn === referenceCurrency) return 'known';
  return isError && !isFetching ? 'failed' : 'loading';
}

/** The same of the grand total, which an answer may lack. */
export function grandTotalStateOf(tree: Tree, referenceCurrency: string | undefined): TotalsState {
  const state = totalsStateOf(tree, referenceCurrency);
  if (state !== 'known' || grandTotal(tree.data, 'total_reference_currency')) return state;
  return tree.isFetching ? 'loading' : 'failed';
}

/** The most valuable holdings, the largest first. */
export function topCurrencies(entries: readonly BalanceCurrencyEntry[] = []): string[] {
  return entries
    .filter(({ amount_reference }) => amountOf(amount_reference).gt(0))
    .sort((one, other) => amountOf(other.amount_reference).cmp(amountOf(one.amount_reference)))
    .slice(0, TOP_CURRENCIES)
    .map(({ currency }) => currency);
}

/** The currencies worth listing. The local money heads the wallet's, whatever is left of it. */
export function listedCurrencies(balances: KnownBalances, account: AccountName): BalanceCurrencyEntry[] {
  const entries = balances[account]?.currencies ?? [];
  const local = balances.wallet?.config?.fiat_symbol;
  const own = account === 'wallet' ? entries.filter(({ currency }) => currency === local) : [];
  const others = entries.filter(
    ({ currency, amount_fiat }) => currency !== local && amountOf(amount_fiat).gt(SMALLEST_LISTED),
  );
  return [...own, ...others];
}

/** A loss of a valuable currency may be too small for the decimals of the amount: the share tells it then. */
export const isNegativePnl = ({ summary }: DailyPnl): boolean =>
  [summary.daily_pnl, summary.daily_pnl_percentage].some((change) => toDecimal(change).lt(0));

/** Hidden amounts keep their length, so that nothing moves. */
export const doubleAsterisk = (text: string): string => '*'.repeat(text.length);

type ListedAccount = 'wallet' | 'defi';

/** What the balances screen lists below the total. */
export type BalanceRow =
  | { kind: 'portfolio' | 'noBalance' | 'noWalletBalance' }
  | { kind: 'account' | 'failure'; account: ListedAccount }
  | {
      kind: 'currency';
      account: ListedAccount;
      entry: BalanceCurrencyEntry;
      isLocal: boolean;
      isLast: boolean;
    }
  | { kind: 'footer'; account: ListedAccount; isExpanded: boolean; hidden: number };

interface BalanceRowsOptions {
  view: BalanceView;
  /** The wallet's list shows all its currencies. */
  isExpanded: boolean;
  /** The investments have a screen of their own, which lists them all. */
  hasDefiScreen: boolean;
}

const COLLAPSED_LENGTH = 3;

function currencyRows(balances: KnownBalances, account: ListedAccount, isExpanded: boolean): BalanceRow[] {
  const entries = listedCurrencies(balances, account);
  const local = balances.wallet?.config?.fiat_symbol;
  return entries.slice(0, isExpanded ? undefined : COLLAPSED_LENGTH).map((entry, index, shown) => ({
    kind: 'currency',
    account,
    entry,
    isLocal: entry.currency === local,
    isLast: index === shown.length - 1,
  }));
}

function accountRows(
  balances: KnownBalances,
  account: ListedAccount,
  options: BalanceRowsOptions,
): BalanceRow[] {
  const isWallet = account === 'wallet';
  const node = balances[account];
  if (!node?.success) return isWallet || node ? [{ kind: 'failure', account }] : [];
  if (totalOf(balances, account).isZero()) return isWallet ? [{ kind: 'noWalletBalance' }] : [];

  const isExpanded = isWallet ? options.isExpanded : !options.hasDefiScreen;
  const rows = currencyRows(balances, account, isExpanded);
  const length = listedCurrencies(balances, account).length;
  const hasFooter = isWallet ? length > COLLAPSED_LENGTH : options.hasDefiScreen;
  return [
    { kind: 'account', account },
    ...rows,
    ...(hasFooter ? [{ kind: 'footer' as const, account, isExpanded, hidden: length - rows.length }] : []),
  ];
}

export function balanceRows(balances: KnownBalances, options: BalanceRowsOptions): BalanceRow[] {
  if (options.view !== EnumBalanceViews.Wallet) return [{ kind: 'portfolio' }];
  const wallet = accountRows(balances, 'wallet', options);
  const defi = accountRows(balances, 'defi', options);
  const isEmpty = wallet[0]?.kind === 'noWalletBalance' && defi.length === 0;
  return isEmpty ? [{ kind: 'noBalance' }] : [...wallet, ...defi];
}
