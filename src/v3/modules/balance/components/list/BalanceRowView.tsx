import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { logEvent } from '@/app/shared/analytics';
import { actionEvent } from '@/app/shared/analyticsEvents';
import { openRoute } from '@/app/shared/navigation';
import { isScreenAvailable } from '@/app/shared/offeredRoutes';
import type { BalanceRow } from '../../balanceRows';
import { SEGMENT_EVENTS_BALANCE_WALLET_LIST } from '../../services/balanceEvents';
import type { ListedAccount, WalletListRow } from '../../walletList';
import { PortfolioList } from '../summary/PortfolioList';
import { AccountHeading, AccountLoadError, NoBalanceHelper, NoWalletBalance } from './AccountParts';
import { BalanceWalletListCurrencyRow } from './BalanceWalletListCurrencyRow';
import { ListFooter } from './ListFooter';

/**
 * Returns a unique key for each row. The list renders only the last of several rows with the same key, and a
 * coin can be invested in several protocols.
 */
export function getBalanceRowKey(row: BalanceRow | WalletListRow): string {
  const account = 'account' in row ? row.account : '';
  const currencyKey = row.kind === 'currency' ? `${row.entry.currency}-${row.position}` : '';
  return `${row.kind}-${account}-${currencyKey}`;
}

interface BalanceRowViewProps {
  row: BalanceRow;
  /** The currency in which the row tells what its amount is worth. */
  currency?: string;
  onToggle: () => void;
}

/** A row of the balances screen, below the total. */
export function BalanceRowView({ row, currency, onToggle }: BalanceRowViewProps) {
  switch (row.kind) {
    case 'portfolio':
      return <PortfolioList />;
    case 'noBalance':
      return <NoBalanceHelper />;
    case 'noWalletBalance':
      return <NoWalletBalance />;
    case 'account':
      return <AccountHeading account={row.account} />;
    case 'failure':
      return <AccountLoadError account={row.account} />;
    case 'footer':
      return row.account === 'defi' ? <DefiFooter /> : <WalletFooter row={row} onToggle={onToggle} />;
    default:
      return (
        <BalanceWalletListCurrencyRow
          shortCurrencyName={row.entry.currency_name}
          currencyName={row.entry.currency}
          amount={row.entry.amount}
          fiatAmount={row.entry.amount_reference}
          localCurrencyName={currency}
          isLocalCurrency={row.isLocal}
          isLastElement={row.isLast}
          handleOnPress={getPressHandler(row.account)}
        />
      );
  }
}

/** Returns undefined if the screen isn't available, so that the row can't be pressed. */
function getPressHandler(account: ListedAccount) {
  if (account === 'defi') return isScreenAvailable('Defi') ? openDefi : undefined;
  return isScreenAvailable('CryptoDetail') ? openCurrency : undefined;
}

function openDefi() {
  logEvent(actionEvent(SEGMENT_EVENTS_BALANCE_WALLET_LIST.SELECT_BALANCE_WALLET_DEFI));
  openRoute({ name: 'Defi' });
}

function openCurrency(_name: string, currency: string) {
  const event = SEGMENT_EVENTS_BALANCE_WALLET_LIST.SELECT_BALANCE_WALLET_CURRENCY;
  logEvent(actionEvent(event, { currency_selected: currency }));
  openRoute({ name: 'CryptoDetail', params: { currency } });
}

function WalletFooter({ row, onToggle }: { row: BalanceRow & { kind: 'footer' }; onToggle: () => void }) {
  const { t } = useTranslation();
  const text = row.isExpanded
    ? t('balance_wallet_list_show_less')
    : `${t('balance_wallet_list_defi_show_more')} (${row.hidden})`;

  const toggle = () => {
    const event = SEGMENT_EVENTS_BALANCE_WALLET_LIST.SELECT_BALANCE_WALLET_CURRENCY_ALL;
    if (!row.isExpanded) logEvent(actionEvent(event));
    onToggle();
  };

  return (
    <View style={styles.footer}>
      <ListFooter text={text} iconName={row.isExpanded ? 'ChevronUp' : 'ChevronDown'} onPress={toggle} />
    </View>
  );
}

function DefiFooter() {
  const { t } = useTranslation();
  return (
    <View style={styles.footer}>
      <ListFooter
        text={t('balance_wallet_list_show_more')}
        iconName="ChevronRight"
        onPress={isScreenAvailable('Defi') ? openDefi : undefined}
      />
    </View>
  );
}

const styles = StyleSheet.create({ footer: { alignItems: 'flex-end' } });
