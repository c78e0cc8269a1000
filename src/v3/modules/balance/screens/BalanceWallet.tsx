import { useNavigation } from '@react-navigation/native';
import { FlashList } from '@shopify/flash-list';
import {
  HeaderBar,
  InfoButton,
  NorvelaButton,
  Spacing,
  type Theme,
  useThemeAwareObject,
} from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { logEvent } from '@/app/shared/analytics';
import { actionEvent } from '@/app/shared/analyticsEvents';
import { openRoute } from '@/app/shared/navigation';
import { isScreenAvailable } from '@/app/shared/offeredRoutes';
import { BackwardChevron } from '@/components/HeaderControls';
import { PullToRefresh } from '@/components/refresh/PullToRefresh';
import { EnumBalanceViews } from '@/money/balances/balanceViews';
import { useGetBalancesWallet } from '@/money/balances/useGetBalancesWallet';
import { getBalanceRows } from '../balanceRows';
import { BalancesInfoSheet } from '../components/BalancesInfoSheet';
import { BalanceWalletSkeleton } from '../components/BalanceWalletSkeleton';
import { BalanceWidget } from '../components/BalanceWidget';
import { ButtonRow } from '../components/ButtonRow';
import { BalanceRowView, getBalanceRowKey } from '../components/list/BalanceRowView';
import { SEGMENT_EVENTS_BALANCE_WALLET } from '../services/balanceEvents';
import { useBalanceWallet } from './useBalanceWallet';

const TRANSFER = 'ZeltoTradeTransfer';

/**
 * Balances screen, with everything that the exchange keeps for the customer: the total, the accounts and each
 * currency of the wallet.
 */
export default function BalanceWallet() {
  const { t } = useTranslation();
  const styles = useThemeAwareObject(createStyles);
  const { data: balances, state, isFetching, fetchBalancesWallet } = useGetBalancesWallet();
  const { view, setView, showWallet, isInfoVisible, setInfoVisible, isExpanded, setExpanded } =
    useBalanceWallet();

  if (state === 'loading' || !view) {
    return (
      <SafeAreaView edges={['top']} style={styles.screen}>
        <Header />
        <BalanceWalletSkeleton />
      </SafeAreaView>
    );
  }

  const rows = getBalanceRows(balances, { view, isExpanded, hasDefiScreen: isScreenAvailable('Defi') });
  const canTransfer = view === EnumBalanceViews.Summary && isScreenAvailable(TRANSFER);
  return (
    <SafeAreaView edges={['top']} style={styles.screen}>
      <Header onPressInfo={() => setInfoVisible(true)} />
      <FlashList
        data={rows}
        keyExtractor={getBalanceRowKey}
        getItemType={({ kind }) => kind}
        showsVerticalScrollIndicator={false}
        contentContainerStyle={styles.content}
        refreshControl={<PullToRefresh refreshing={isFetching} onRefresh={fetchBalancesWallet} />}
        ListHeaderComponent={
          <>
            <BalanceWidget onPress={showWallet} />
            <ButtonRow view={view} setView={setView} />
          </>
        }
        renderItem={({ item }) => (
          <BalanceRowView
            row={item}
            currency={balances.requestedIn}
            onToggle={() => setExpanded(!isExpanded)}
          />
        )}
      />
      {canTransfer && (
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
  const navigation = useNavigation();
  return (
    <HeaderBar
      left={navigation.canGoBack() && <BackwardChevron onPress={navigation.goBack} />}
      title={t('screen_balances_header_title')}
      right={
        onPressInfo && (
          <InfoButton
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

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    screen: { flex: 1, backgroundColor: theme.bg.base },
    content: { paddingHorizontal: Spacing.space24H, paddingBottom: Spacing.space24V },
    bottom: { paddingHorizontal: Spacing.space24H, paddingVertical: Spacing.space12V },
  });
