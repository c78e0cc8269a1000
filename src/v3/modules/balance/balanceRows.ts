import type { AccountBalances } from '@/api/actions/balancesTreeActions';
import { amountOf } from '@/money/amounts';
import { type AccountName, isUnpriced, totalOf } from '@/money/balances/balancesModel';
import { type BalanceView, EnumBalanceViews } from '@/money/balances/balanceViews';
import type { BalanceCurrencyEntry } from '@/store/slices/balanceWallet';

/**
 * In the customer's local currency. A coin with a price is listed only if its balance is worth more than
 * this.
 */
const SMALLEST_LISTED = '0.009';

/**
 * Returns the currencies worth listing. In the wallet the local currency comes first, however small its
 * balance is.
 */
function listedCurrencies(balances: AccountBalances, account: AccountName): BalanceCurrencyEntry[] {
  const entries = balances[account]?.currencies ?? [];
  const local = balances.wallet?.config?.fiat_symbol;
  const localEntries = account === 'wallet' ? entries.filter(({ currency }) => currency === local) : [];
  const others = entries.filter(
    (entry) =>
      entry.currency !== local && (amountOf(entry.amount_fiat).gt(SMALLEST_LISTED) || isUnpriced(entry)),
  );
  return [...localEntries, ...others];
}

type ListedAccount = 'wallet' | 'defi';

/** What the balances screen lists below the total. */
export type BalanceRow =
  | { kind: 'portfolio' | 'noBalance' | 'noWalletBalance' }
  | { kind: 'account' | 'failure'; account: ListedAccount }
  | {
      kind: 'currency';
      account: ListedAccount;
      entry: BalanceCurrencyEntry;
      position: number;
      isLocal: boolean;
      isLast: boolean;
    }
  | { kind: 'footer'; account: ListedAccount; isExpanded: boolean; hidden: number };

interface BalanceRowsOptions {
  view: BalanceView;
  /** Whether the wallet's list shows all currencies. */
  isExpanded: boolean;
  /** Whether the investments have their own screen, which lists them all. */
  hasDefiScreen: boolean;
}

const COLLAPSED_LENGTH = 3;

function currencyRows(balances: AccountBalances, account: ListedAccount, isExpanded: boolean): BalanceRow[] {
  const entries = listedCurrencies(balances, account);
  const local = balances.wallet?.config?.fiat_symbol;
  return entries.slice(0, isExpanded ? undefined : COLLAPSED_LENGTH).map((entry, position, shown) => ({
    kind: 'currency',
    account,
    entry,
    position,
    isLocal: entry.currency === local,
    isLast: position === shown.length - 1,
  }));
}

function accountRows(
  balances: AccountBalances,
  account: ListedAccount,
  options: BalanceRowsOptions,
): BalanceRow[] {
  const isWallet = account === 'wallet';
  const node = balances[account];
  if (!node?.success) return isWallet || node ? [{ kind: 'failure', account }] : [];
  const listed = listedCurrencies(balances, account);
  const local = balances.wallet?.config?.fiat_symbol;
  const isNegligible = ({ currency, amount_fiat }: BalanceCurrencyEntry) =>
    currency === local && amountOf(amount_fiat).lte(SMALLEST_LISTED);
  if (totalOf(balances, account).isZero() && listed.every(isNegligible))
    return isWallet ? [{ kind: 'noWalletBalance' }] : [];

  const isExpanded = isWallet ? options.isExpanded : !options.hasDefiScreen;
  const rows = currencyRows(balances, account, isExpanded);
  const hasFooter = isWallet ? listed.length > COLLAPSED_LENGTH : options.hasDefiScreen;
  return [
    { kind: 'account', account },
    ...rows,
    ...(hasFooter
      ? [{ kind: 'footer' as const, account, isExpanded, hidden: listed.length - rows.length }]
      : []),
  ];
}

export function balanceRows(balances: AccountBalances, options: BalanceRowsOptions): BalanceRow[] {
  if (options.view !== EnumBalanceViews.Wallet) return [{ kind: 'portfolio' }];
  const wallet = accountRows(balances, 'wallet', options);
  const defi = accountRows(balances, 'defi', options);
  const isEmpty = wallet[0]?.kind === 'noWalletBalance' && defi.length === 0;
  return isEmpty ? [{ kind: 'noBalance' }] : [...wallet, ...defi];
}
