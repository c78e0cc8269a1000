import {
  Card,
  NorvelaSvg,
  Spacing,
  TextView,
  type Theme,
  useTheme,
  useThemeAwareObject,
} from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { logEvent } from '@/app/shared/analytics';
import { actionEvent } from '@/app/shared/analyticsEvents';
import { navigationService, openScreen } from '@/app/shared/navigation';
import { isScreenAvailable } from '@/app/shared/offeredRoutes';
import { SectionTitle } from '@/components/SectionTitle';
import { SEGMENT_EVENTS_BALANCE_WIDGET } from '@/components/total/totalEvents';
import { type AccountName, balanceWalletSelectors, getKnownTotal } from '@/money/balances/balancesModel';
import { useTotals } from '@/money/balances/useTotals';
import { useMoneyFormat } from '@/money/useMoneyFormat';
import { SEGMENT_EVENTS_BALANCE_WALLET } from '../../services/balanceEvents';
import { BalanceWalletCurrencieRow } from './BalanceWalletCurrencieRow';

/** Lists the customer's accounts and what they are worth. The wallet's worth includes the investments. */
export function PortfolioList() {
  const { t } = useTranslation();
  const styles = useThemeAwareObject(createStyles);
  const { data: balances } = useSelector(balanceWalletSelectors);
  const { referenceCurrency, state, retry } = useTotals();
  const money = useMoneyFormat();

  const formatTotal = (...accounts: AccountName[]) => {
    if (state !== 'success') return undefined;
    const total = getKnownTotal(balances, ...accounts);
    return money.amount({ amount: total, currency: referenceCurrency, isConverted: true });
  };
  const openPnl = (source: string) => {
    logEvent(actionEvent(SEGMENT_EVENTS_BALANCE_WIDGET.SELECT_BALANCE_PNL, { source }));
    navigationService.navigate('PnlPreview');
  };

  return (
    <View style={styles.list}>
      <SectionTitle>{t('portfolio_list_title')}</SectionTitle>
      <Card style={styles.accounts}>
        <BalanceWalletCurrencieRow
          iconName="Wallet"
          title={t('wallet_tab_bar')}
          amount={formatTotal('wallet', 'defi')}
          error={state === 'error' || !balances.wallet?.success}
          handleOnPress={() => openPnl('balances_wallet')}
          handleOnPressRetry={retry}
        />
        {balances.trade && (
          <>
            <View style={styles.divider} />
            <BalanceWalletCurrencieRow
              iconName="Trade"
              title={t('screen_balances_title_total_summary_trade')}
              amount={formatTotal('trade')}
              error={state === 'error' || !balances.trade.success}
              handleOnPress={() => openPnl('balances_trade')}
              handleOnPressRetry={retry}
            />
          </>
        )}
      </Card>
      {isScreenAvailable('Orvane') && <OrvaneCard />}
    </View>
  );
}

/** Card that opens the Web3 wallet. Only the customer controls its money, which isn't part of the total. */
function OrvaneCard() {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  return (
    <Card
      style={styles.orvane}
      onPress={() => {
        logEvent(actionEvent(SEGMENT_EVENTS_BALANCE_WALLET.SELECT_BALANCE_ORVANE));
        openScreen('Orvane');
      }}
    >
      <View style={styles.orvaneRow}>
        <NorvelaSvg name="OrvaneLogo" width={32} height={32} color={{ fill: theme.textColor.primary }} />
        <View style={styles.orvaneTexts}>
          <TextView fontSize="SubheadlineM" fontType="Bold" textAlign="Left">
            {t('screen_balances_title_orvane')}
          </TextView>
          <TextView fontSize="BodyS" textColor="neutralLight" textAlign="Left">
            {t('balance_options_no_orvane_balance')}
          </TextView>
        </View>
        <NorvelaSvg name="ExportLink" width={14} height={14} color={{ fill: theme.textColor.neutralDark }} />
      </View>
    </Card>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    list: { marginTop: Spacing.space24V, gap: Spacing.space12V },
    accounts: { paddingVertical: Spacing.space4V },
    divider: { height: 1, backgroundColor: theme.stroke.hairline },
    orvane: { paddingVertical: Spacing.space16V },
    orvaneRow: { flexDirection: 'row', alignItems: 'center', gap: Spacing.space12H },
    orvaneTexts: { flex: 1, gap: 2 },
  });
