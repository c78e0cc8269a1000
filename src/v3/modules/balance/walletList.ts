import type { AccountBalances } from '@/api/actions/balancesTreeActions';
import { amountOf, isNumericAmount } from '@/money/amounts';
import { isUnpriced } from '@/money/balances/balancesModel';
import type { BalanceCurrencyEntry, BalanceTreeNode } from '@/store/slices/balanceWallet';

export type ListedAccount = 'wallet' | 'defi';

/** A row of the `BalanceWalletList` screen. */
export type WalletListRow =
  | { kind: 'nothing' | 'emptyWallet' | 'defiOffer' | 'defiLink' }
  | { kind: 'heading' | 'failure'; account: ListedAccount }
  | {
      kind: 'currency';
      account: ListedAccount;
      entry: BalanceCurrencyEntry;
      position: number;
      isLast: boolean;
    }
  | { kind: 'toggle'; isExpanded: boolean; hidden: number };

const COLLAPSED_LENGTH = 4;

/**
 * Whether the account is certainly empty. False if it couldn't be loaded, its total is unknown or it holds
 * coins without a price.
 */
const isEmpty = (node: BalanceTreeNode | undefined): boolean =>
  Boolean(node?.success) &&
  isNumericAmount(node?.summary.total_fiat) &&
  amountOf(node?.summary.total_fiat).isZero() &&
  !node?.currencies.some((entry) => entry.currency !== node.config?.fiat_symbol && isUnpriced(entry));

const currencyRows = (account: ListedAccount, entries: readonly BalanceCurrencyEntry[]): WalletListRow[] =>
  entries.map((entry, position) => ({
    kind: 'currency',
    account,
    entry,
    position,
    isLast: position === entries.length - 1,
  }));

function walletRows(wallet: BalanceTreeNode | undefined, isExpanded: boolean): WalletListRow[] {
  if (!wallet?.success) return [{ kind: 'failure', account: 'wallet' }];
  const first = wallet.currencies.slice(0, COLLAPSED_LENGTH);
  const others = wallet.currencies.slice(COLLAPSED_LENGTH);
  // The list can be expanded only if one of the hidden currencies has a balance.
  const hasMore = others.some(({ amount }) => amountOf(amount).gt(0));
  return [
    { kind: 'heading', account: 'wallet' },
    ...(isEmpty(wallet) ? [{ kind: 'emptyWallet' as const }] : []),
    ...currencyRows('wallet', isExpanded ? wallet.currencies : first),
    ...(hasMore ? [{ kind: 'toggle' as const, isExpanded, hidden: others.length }] : []),
  ];
}

function defiRows(defi: BalanceTreeNode | undefined): WalletListRow[] {
  if (!defi) return [];
  if (!defi.success) return [{ kind: 'failure', account: 'defi' }];
  return [
    { kind: 'heading', account: 'defi' },
    ...currencyRows('defi', defi.currencies),
    { kind: defi.currencies.length > 0 ? 'defiLink' : 'defiOffer' },
  ];
}

export const walletListRows = ({ wallet, defi }: AccountBalances, isExpanded: boolean): WalletListRow[] =>
  isEmpty(wallet) && isEmpty(defi)
    ? [{ kind: 'nothing' }]
    : [...walletRows(wallet, isExpanded), ...defiRows(defi)];
