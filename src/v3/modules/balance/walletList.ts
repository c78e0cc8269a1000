import type { AccountBalances } from '@/api/actions/balancesTreeActions';
import { isNumericAmount, toAmount } from '@/money/amounts';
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
function isEmpty(node: BalanceTreeNode | undefined): boolean {
  if (!node?.success) return false;
  const { total_fiat } = node.summary;
  const isTotalZero = isNumericAmount(total_fiat) && toAmount(total_fiat).isZero();
  const isUnpricedCoin = (entry: BalanceCurrencyEntry) =>
    entry.currency !== node.config?.fiat_symbol && isUnpriced(entry);
  return isTotalZero && !node.currencies.some(isUnpricedCoin);
}

const getCurrencyRows = (account: ListedAccount, entries: readonly BalanceCurrencyEntry[]): WalletListRow[] =>
  entries.map((entry, position) => ({
    kind: 'currency',
    account,
    entry,
    position,
    isLast: position === entries.length - 1,
  }));

function getWalletRows(wallet: BalanceTreeNode | undefined, isExpanded: boolean): WalletListRow[] {
  if (!wallet?.success) return [{ kind: 'failure', account: 'wallet' }];
  const visibleEntries = isExpanded ? wallet.currencies : wallet.currencies.slice(0, COLLAPSED_LENGTH);
  const additionalEntries = wallet.currencies.slice(COLLAPSED_LENGTH);
  // The list can be expanded only if one of the additional currencies has a balance.
  const hasMore = additionalEntries.some(({ amount }) => toAmount(amount).gt(0));
  return [
    { kind: 'heading', account: 'wallet' },
    ...(isEmpty(wallet) ? [{ kind: 'emptyWallet' as const }] : []),
    ...getCurrencyRows('wallet', visibleEntries),
    ...(hasMore ? [{ kind: 'toggle' as const, isExpanded, hidden: additionalEntries.length }] : []),
  ];
}

function getDefiRows(defi: BalanceTreeNode | undefined): WalletListRow[] {
  if (!defi) return [];
  if (!defi.success) return [{ kind: 'failure', account: 'defi' }];
  return [
    { kind: 'heading', account: 'defi' },
    ...getCurrencyRows('defi', defi.currencies),
    { kind: defi.currencies.length > 0 ? 'defiLink' : 'defiOffer' },
  ];
}

export function getWalletListRows({ wallet, defi }: AccountBalances, isExpanded: boolean): WalletListRow[] {
  if (isEmpty(wallet) && isEmpty(defi)) return [{ kind: 'nothing' }];
  return [...getWalletRows(wallet, isExpanded), ...getDefiRows(defi)];
}
