import type { AccountBalances } from '@/api/actions/balancesTreeActions';
import { toAmount } from '@/money/amounts';
import { getTotal, isUnpriced } from '@/money/balances/balancesModel';
import { type BalanceView, EnumBalanceViews } from '@/money/balances/balanceViews';
import type { BalanceCurrencyEntry } from '@/store/slices/balanceWallet';
import type { ListedAccount } from './walletList';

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

/** In the customer's local currency. A coin with a price is listed only if its balance is worth more. */
const MIN_LISTED_VALUE = '0.009';
const COLLAPSED_LENGTH = 3;

const getLocalCurrency = ({ wallet }: AccountBalances) => wallet?.config?.fiat_symbol;

/**
 * Returns the currencies worth listing. In the wallet the local currency comes first, however small its
 * balance is.
 */
function getListedEntries(balances: AccountBalances, account: ListedAccount): BalanceCurrencyEntry[] {
  const entries = balances[account]?.currencies ?? [];
  const localCurrency = getLocalCurrency(balances);
  const localEntries =
    account === 'wallet' ? entries.filter(({ currency }) => currency === localCurrency) : [];
  const coinEntries = entries.filter(
    (entry) =>
      entry.currency !== localCurrency &&
      (toAmount(entry.amount_fiat).gt(MIN_LISTED_VALUE) || isUnpriced(entry)),
  );
  return [...localEntries, ...coinEntries];
}

function getAccountRows(
  balances: AccountBalances,
  account: ListedAccount,
  options: BalanceRowsOptions,
): BalanceRow[] {
  const isWallet = account === 'wallet';
  const node = balances[account];
  // Not every customer has investments, but a missing wallet is an error.
  if (!node && !isWallet) return [];
  if (!node?.success) return [{ kind: 'failure', account }];

  const entries = getListedEntries(balances, account);
  const localCurrency = getLocalCurrency(balances);
  const isNegligible = ({ currency, amount_fiat }: BalanceCurrencyEntry) =>
    currency === localCurrency && toAmount(amount_fiat).lte(MIN_LISTED_VALUE);
  const isEmpty = getTotal(balances, account).isZero() && entries.every(isNegligible);
  if (isEmpty) return isWallet ? [{ kind: 'noWalletBalance' }] : [];

  const isExpanded = isWallet ? options.isExpanded : !options.hasDefiScreen;
  const visibleEntries = isExpanded ? entries : entries.slice(0, COLLAPSED_LENGTH);
  const currencyRows = visibleEntries.map((entry, position) => ({
    kind: 'currency' as const,
    account,
    entry,
    position,
    isLocal: entry.currency === localCurrency,
    isLast: position === visibleEntries.length - 1,
  }));
  const hasFooter = isWallet ? entries.length > COLLAPSED_LENGTH : options.hasDefiScreen;
  const hidden = entries.length - visibleEntries.length;
  return [
    { kind: 'account', account },
    ...currencyRows,
    ...(hasFooter ? [{ kind: 'footer' as const, account, isExpanded, hidden }] : []),
  ];
}

export function getBalanceRows(balances: AccountBalances, options: BalanceRowsOptions): BalanceRow[] {
  if (options.view !== EnumBalanceViews.Wallet) return [{ kind: 'portfolio' }];

  const walletRows = getAccountRows(balances, 'wallet', options);
  const defiRows = getAccountRows(balances, 'defi', options);
  const hasNoBalance = walletRows[0]?.kind === 'noWalletBalance' && defiRows.length === 0;
  return hasNoBalance ? [{ kind: 'noBalance' }] : [...walletRows, ...defiRows];
}
