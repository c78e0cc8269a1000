import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { logEvent } from '@/app/shared/analytics';
import { actionEvent } from '@/app/shared/analyticsEvents';
import { openRoute } from '@/app/shared/navigation';
import { isScreenAvailable } from '@/app/shared/offeredRoutes';
import { balanceWalletSelectors } from '@/money/balances/balancesModel';
import { SEGMENT_EVENTS_BALANCE_WALLET_LIST as EVENTS } from '../../services/balanceEvents';
import type { WalletListRow } from '../../walletList';
import { AccountLoadError } from './AccountParts';
import { BalanceWalletListCurrencyRow } from './BalanceWalletListCurrencyRow';
import { ListFooter } from './ListFooter';
import {
  BalanceWalletListEmpty,
  BalanceWalletListEmptyWallet,
  BalanceWalletListHeaderTitle,
  DefiLink,
} from './WalletListParts';

/** A row of the wallet screen. */
export function WalletListRowView({ row, onToggle }: { row: WalletListRow; onToggle: () => void }) {
  switch (row.kind) {
    case 'nothing':
      return <BalanceWalletListEmpty />;
    case 'emptyWallet':
      return <BalanceWalletListEmptyWallet />;
    case 'heading':
      return <BalanceWalletListHeaderTitle account={row.account} />;
    case 'failure':
      return <AccountLoadError account={row.account} />;
    case 'currency':
      return <CurrencyRow row={row} />;
    case 'toggle':
      return <Toggle row={row} onToggle={onToggle} />;
    default:
      return <DefiLink isOffer={row.kind === 'defiOffer'} />;
  }
}

function CurrencyRow({ row }: { row: WalletListRow & { kind: 'currency' } }) {
  const { account, entry, position, isLast } = row;
  const { data: balances } = useSelector(balanceWalletSelectors);
  const localCurrency = balances[account]?.config.fiat_symbol;
  const isWallet = account === 'wallet';
  const canOpen = isScreenAvailable(isWallet ? 'CryptoDetail' : 'Defi');

  const openCurrency = () => {
    const selected = { currency_selected: entry.currency_name };
    logEvent(actionEvent(EVENTS.SELECT_BALANCE_WALLET_CURRENCY, selected));
    openRoute({ name: 'CryptoDetail', params: { currency: entry.currency } });
  };
  const openDefi = () => {
    const protocol_selected = balances.defi?.children[position]?.name;
    const selected = { currency_selected: entry.currency, protocol_selected };
    logEvent(actionEvent(EVENTS.SELECT_BALANCE_WALLET_DEFI_CURRENCY, selected));
    openRoute({ name: 'Defi', params: { screen: 'DefiProvidersAndInvestmentsList', params: { id: 1 } } });
  };
  const handlePress = isWallet ? openCurrency : openDefi;

  return (
    <BalanceWalletListCurrencyRow
      shortCurrencyName={entry.currency_name}
      currencyName={entry.currency}
      amount={entry.amount}
      fiatAmount={entry.amount_fiat}
      localCurrencyName={localCurrency}
      isLocalCurrency={isWallet && entry.currency === localCurrency}
      isLastElement={isLast}
      handleOnPress={canOpen ? handlePress : undefined}
    />
  );
}

interface ToggleProps {
  row: WalletListRow & { kind: 'toggle' };
  onToggle: () => void;
}

function Toggle({ row: { isExpanded, hidden }, onToggle }: ToggleProps) {
  const { t } = useTranslation();
  const text = isExpanded
    ? t('balance_wallet_list_defi_show_less')
    : `${t('balance_wallet_list_defi_show_more')} (${hidden})`;
  return (
    <View style={styles.toggle}>
      <ListFooter
        text={text}
        iconName={isExpanded ? 'ChevronUp' : 'ChevronDown'}
        onPress={() => {
          logEvent(actionEvent(EVENTS.SELECT_BALANCE_WALLET_CURRENCY_ALL));
          onToggle();
        }}
      />
    </View>
  );
}

const styles = StyleSheet.create({ toggle: { alignItems: 'flex-end' } });
