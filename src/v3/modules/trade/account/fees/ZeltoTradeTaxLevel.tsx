import {
  Card,
  NorvelaButton,
  NorvelaSkeleton,
  NorvelaSvg,
  Spacing,
  TextView,
  type Theme,
  useTheme,
  useThemeAwareObject,
} from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, View } from 'react-native';
import { logEvent } from '@/app/shared/analytics';
import { actionEvent } from '@/app/shared/analyticsEvents';
import { navigationService } from '@/app/shared/navigation';
import { Page } from '@/components/Page';
import { useNavigationHeaderTitle } from '@/components/useNavigationHeaderTitle';
import { useProgressiveFees } from '@/money/market/useProgressiveFees';
import { SEGMENT_EVENTS_TRADE_TAX_LEVELS } from './feeEvents';
import { ProgressCard } from './ProgressCard';

/** Screen with the customer's own level of trading fees. */
export default function ZeltoTradeTaxLevel() {
  useNavigationHeaderTitle('zeltotrade_progressive_fees_tax_leve_title');
  const { fees, currentFeeInfo, loadingFee, retry } = useProgressiveFees();
  if (loadingFee) {
    return (
      <Page>
        <TaxLevelSkeleton />
      </Page>
    );
  }
  if (!fees || !currentFeeInfo) {
    return (
      <Page>
        <WarningScreen onRetry={retry} />
      </Page>
    );
  }
  return (
    <Page>
      <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.content}>
        <ProgressCard volume={fees.volume} level={currentFeeInfo} />
        <AllFees />
      </ScrollView>
    </Page>
  );
}

function AllFees() {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const themed = useThemeAwareObject(createStyles);
  return (
    <Card
      testID="all-fees"
      style={themed.link}
      onPress={() => {
        logEvent(actionEvent(SEGMENT_EVENTS_TRADE_TAX_LEVELS.SELECT_ZELTOTRADE_LEVELS_ALL));
        navigationService.navigate('ZeltoTradeOperationTaxes');
      }}
    >
      <View style={themed.chip}>
        <NorvelaSvg name="Trophy" width={18} height={18} color={{ fill: theme.textColor.primary }} />
      </View>
      <TextView fontSize="SubheadlineM" fontType="Bold" textAlign="Left" style={styles.grows}>
        {t('zeltotrade_progressive_fees_all_fees')}
      </TextView>
      <NorvelaSvg name="ChevronRight" width={16} height={16} color={{ fill: theme.textColor.neutralLight }} />
    </Card>
  );
}

function WarningScreen({ onRetry }: { onRetry: () => void }) {
  const { t } = useTranslation();
  return (
    <View style={styles.warning}>
      <NorvelaSvg name="IllustrationWarning" width={120} height={120} />
      <TextView fontSize="SubheadlineL" fontType="Bold" nativeProps={{ role: 'alert' }}>
        {t('zeltotrade_progressive_fees_warning_title')}
      </TextView>
      <TextView fontSize="BodyM" textColor="neutralLight">
        {t('zeltotrade_progressive_fees_warning_subtitle')}
      </TextView>
      <NorvelaButton buttonType="SECONDARY" buttonSize="LARGE" text={t('retry')} onPress={onRetry} />
    </View>
  );
}

function TaxLevelSkeleton() {
  return (
    <View style={styles.content}>
      <NorvelaSkeleton>
        <View style={styles.block} />
      </NorvelaSkeleton>
    </View>
  );
}

const styles = StyleSheet.create({
  content: { gap: Spacing.space24V, paddingVertical: Spacing.space16V },
  grows: { flex: 1 },
  warning: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: Spacing.space16V },
  block: { height: 420, borderRadius: 16 },
});

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    link: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: Spacing.space12H,
      backgroundColor: theme.bg.neutralLightest,
    },
    chip: { padding: 8, borderRadius: 14, backgroundColor: theme.bg.primaryLighter },
  });
