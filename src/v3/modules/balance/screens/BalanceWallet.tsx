import { useNavigation } from '@react-navigation/native';
import { FlashList } from '@shopify/flash-list';
import {
  HeaderBar,
  HeaderButton,
  NorvelaButton,
  NorvelaSvg,
  Spacing,
  type Theme,
  useTheme,
  useThemeAwareObject,
} from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { logEvent } from '@/app/shared/analytics';
import { actionEvent } from '@/app/shared/analyticsEvents';
import { openRoute } from '@/app/shared/navigation';
import { isOffered } from '@/app/shared/offeredRoutes';
import { BackwardChevron } from '@/components/HeaderControls';
import { PullToRefresh } from '@/components/refresh/PullToRefresh';
import { EnumBalanceViews } from '@/money/balances/balanceViews';
import { useGetBalancesWallet } from '@/money/balances/useGetBalancesWallet';
import { type BalanceRow, balanceRows } from '../balanceRows';
import { BalancesInfoSheet } from '../components/BalancesInfoSheet';
import { BalanceWalletSkeleton } from '../components/BalanceWalletSkeleton';
import { BalanceWidget } from '../components/BalanceWidget';
import { ButtonRow } from '../components/ButtonRow';
import {
  AccountFailure,
  AccountHeading,
  NoBalanceHelper,
  NoWalletBalance,
} from '../components/list/AccountParts';
import { BalanceWalletListCurrencyRow } from '../components/list/BalanceWalletListCurrencyRow';
import { PortfolioList } from '../components/summary/PortfolioList';
import { SEGMENT_EVENTS_BALANCE_WALLET, SEGMENT_EVENTS_BALANCE_WALLET_LIST } from '../services/balanceEvents';
import { useBalanceWallet } from './useBalanceWallet';

const TRANSFER = 'ZeltoTradeTransfer';

/** Everything that the exchange keeps for the customer: the total, the accounts, and each currency of the wallet. */
export default function BalanceWallet() {
  const { t } = useTranslation();
  const styles = useThemeAwareObject(createStyles);
  const { data, isLoading, isFetching, fetchBalancesWallet } = useGetBalancesWallet({
    disabledAutoLoad: true,
  });
  const { view, setView, isInfoVisible, setInfoVisible, isExpanded, setExpanded } = useBalanceWallet();

  if (isLoading || !view) {
    return (
      <SafeAreaView edges={['top']} style={styles.screen}>
        <Header />
        <BalanceWalletSkeleton />
      </SafeAreaView>
    );
  }

  const rows = balanceRows(data, { view, isExpanded, hasDefiScreen: isOffered('Defi') });
  return (
    <SafeAreaView edges={['top']} style={styles.screen}>
      <Header onPressInfo={() => setInfoVisible(true)} />
      <FlashList
        data={rows}
        keyExtractor={keyOf}
        getItemType={({ kind }) => kind}
        showsVerticalScrollIndicator={false}
        contentContainerStyle={styles.content}
        refreshControl={<PullToRefresh refreshing={isFetching} onRefresh={fetchBalancesWallet} />}
        ListHeaderComponent={
          <>
            <BalanceWidget />
            <ButtonRow view={view} setView={setView} />
          </>
        }
        renderItem={({ item }) => (
          <Row row={item} currency={data.requestedIn} onToggle={() => setExpanded(!isExpanded)} />
        )}
      />
      {view === EnumBalanceViews.Summary && isOffered(TRANSFER) && (
        <View style={styles.bottom}>
          <NorvelaButton
            buttonType="SECONDARY"
            buttonSize="LARGE"
            text={t('screen_balances_title_transfer')}
            onPress={() => {
              logEvent(actionEvent(SEGMENT_EVENTS_BALANCE_WALLET.SELECT_BALANCE_TRADE));
              openRoute({ name: TRANSFER });
            }}
          />
        </View>
      )}
      <BalancesInfoSheet isVisible={isInfoVisible} onClose={() => setInfoVisible(false)} />
    </SafeAreaView>
  );
}

function Header({ onPressInfo }: { onPressInfo?: () => void }) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const navigation = useNavigation();
  // As a tab the balances are a beginning, not a step.
  const isAbove = navigation.canGoBack() && navigation.getState()?.type !== 'tab';
  return (
    <HeaderBar
      left={isAbove && <BackwardChevron onPress={navigation.goBack} />}
      title={t('screen_balances_header_title')}
      right={
        onPressInfo && (
          <HeaderButton
            name="Info"
            fill={theme.textColor.neutralDarker}
            aria-label={t('balance_wallet_bottom_sheet_info_title')}
            onPress={() => {
              logEvent(actionEvent(SEGMENT_EVENTS_BALANCE_WALLET.SELECT_BALANCE_ABOUT));
              onPressInfo();
            }}
          />
        )
      }
    />
  );
}

function keyOf(row: BalanceRow): string {
  const account = 'account' in row ? row.account : '';
  return `${row.kind}-${account}-${row.kind === 'currency' ? row.entry.currency : ''}`;
}

interface RowProps {
  row: BalanceRow;
  /** The currency in which the row tells what its amount is worth. */
  currency?: string;
  onToggle: () => void;
}

function Row({ row, currency, onToggle }: RowProps) {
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
      return <AccountFailure account={row.account} />;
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
          handleOnPress={row.account === 'defi' ? openDefi() : openCurrency()}
        />
      );
  }
}

/** Nothing to press where there is no screen. */
const openCurrency = () =>
  isOffered('CryptoDetail')
    ? (_name: string, currency: string) => {
        const event = SEGMENT_EVENTS_BALANCE_WALLET_LIST.SELECT_BALANCE_WALLET_CURRENCY;
        logEvent(actionEvent(event, { currency_selected: currency }));
        openRoute({ name: 'CryptoDetail', params: { currency } });
      }
    : undefined;

const openDefi = () =>
  isOffered('Defi')
    ? () => {
        logEvent(actionEvent(SEGMENT_EVENTS_BALANCE_WALLET_LIST.SELECT_BALANCE_WALLET_DEFI));
        openRoute({ name: 'Defi' });
      }
    : undefined;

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
  return <ListFooter text={text} iconName={row.isExpanded ? 'ChevronUp' : 'ChevronDown'} onPress={toggle} />;
}

function DefiFooter() {
  const { t } = useTranslation();
  return (
    <ListFooter text={t('balance_wallet_list_show_more')} iconName="ChevronRight" onPress={openDefi()} />
  );
}

interface ListFooterProps {
  text: string;
  iconName: 'ChevronUp' | 'ChevronDown' | 'ChevronRight';
  onPress?: () => void;
}

function ListFooter({ text, iconName, onPress }: ListFooterProps) {
  const styles = useThemeAwareObject(createStyles);
  return (
    <View style={styles.footer}>
      <NorvelaButton
        buttonType="TEXT_LINK"
        buttonSize="LARGE"
        text={text}
        onPress={() => onPress?.()}
        showIcon
        icon={(_size, fill) => <NorvelaSvg name={iconName} width={12} height={12} color={{ fill }} />}
      />
    </View>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    screen: { flex: 1, backgroundColor: theme.bg.base },
    content: { paddingHorizontal: Spacing.space24H, paddingBottom: Spacing.space24V },
    footer: { alignItems: 'flex-end' },
    bottom: { paddingHorizontal: Spacing.space24H, paddingVertical: Spacing.space12V },
  });
