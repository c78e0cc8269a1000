import { NorvelaBanner, Spacing, TextView } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { Image, StyleSheet, View } from 'react-native';
import type { LimitRow, LimitsSection } from '@/api/actions/limitsActions';
import { navigationService } from '@/app/shared/navigation';
import { useScreenTitle } from '@/app/shared/screens/useScreenTitle';
import { requireValidation } from '@/app/shared/validationPrompt';
import { limitsBannerImg } from '@/assets/bitmaps/limits';
import { Layout } from '@/components/Layout';
import { LoadingOrError } from '@/components/LoadingOrError';
import { ProgressBar } from '@/components/ProgressBar';
import { SingleLineText } from '@/components/SingleLineText';
import { useMoneyFormat } from '@/money/useMoneyFormat';
import { useAppDispatch } from '@/store/useAppDispatch';
import { Panel } from '../components/Panel';
import { QuessaLimitsHeader } from '../components/QuessaLimitsHeader';
import { getLimitUsage, SECTION_ICONS } from '../limitsModel';
import { useLimits } from '../useLimits';

/** Screen with the customer's limits for each operation, and how much of them is used. */
export default function Limits() {
  const { t } = useTranslation();
  useScreenTitle(t('limits'));
  const { sections, state, retry, openIndex, toggle } = useLimits();
  if (!sections) return <LoadingOrError state={state} retry={retry} />;
  return (
    <Layout showBack={false} mainContainerStyle={styles.page}>
      <RaiseBanner />
      {sections.map((section, index) => (
        <LimitsPanel
          key={section.gateway}
          section={section}
          isOpen={openIndex === index}
          onToggle={() => toggle(index)}
        />
      ))}
      <QuessaLimitsHeader />
    </Layout>
  );
}

/** Banner to ask support for higher limits, for which customers need a full identity check. */
function RaiseBanner() {
  const { t } = useTranslation();
  const dispatch = useAppDispatch();
  return (
    <NorvelaBanner
      type="WalletThree"
      testID="banner-limits"
      title={t('limits_banner_title')}
      content={t('limits_banner_subtitle')}
      icon={(size) => <Image source={limitsBannerImg} style={size} resizeMode="contain" alt="" />}
      handleOnPress={() =>
        dispatch(requireValidation('full', () => navigationService.navigate('SupportSubmitTicket')))
      }
    />
  );
}

interface LimitsPanelProps {
  section: LimitsSection;
  isOpen: boolean;
  onToggle: () => void;
}

function LimitsPanel({ section, isOpen, onToggle }: LimitsPanelProps) {
  const { t } = useTranslation();
  const { gateway, currency, displayCurrency, limits } = section;
  return (
    <Panel
      title={t(`limits_gateway_${gateway}`)}
      icon={SECTION_ICONS[gateway] ?? 'Hashtag'}
      testID={`limits-${gateway}`}
      isOpen={isOpen}
      onToggle={onToggle}
    >
      {limits.map((row) => (
        <Period key={row.name} row={row} currency={displayCurrency || currency} />
      ))}
    </Panel>
  );
}

function Period({ row, currency }: { row: LimitRow; currency: string }) {
  const { t } = useTranslation();
  const { amount } = useMoneyFormat();
  const formatAmount = (value: number | undefined) => amount({ amount: value, currency, always: true });
  const { percent, color } = getLimitUsage(row);
  const hasLimit = percent !== undefined;
  return (
    <View style={styles.period}>
      <TextView fontSize="BodyM" textAlign="Left">
        {`${t(row.name)}: ${hasLimit ? formatAmount(row.limit) : t('no_limits')}`}
      </TextView>
      {hasLimit && (
        <>
          {row.remaining !== undefined && <ProgressBar limitsBar actualStep={percent} numberOfSteps={100} />}
          <View style={styles.amounts}>
            <SingleLineText fontSize="BodyS" textColor={color} textAlign="Left" style={styles.amount}>
              {formatAmount(row.remaining)}
            </SingleLineText>
            <SingleLineText fontSize="BodyS" textColor="disabled" textAlign="Right" style={styles.amount}>
              {formatAmount(row.limit)}
            </SingleLineText>
          </View>
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { alignItems: 'stretch', gap: Spacing.space16V, paddingTop: Spacing.space8V, paddingBottom: 24 },
  period: { gap: Spacing.space8V },
  amounts: { flexDirection: 'row', justifyContent: 'space-between', gap: 12 },
  amount: { flexShrink: 1 },
});
