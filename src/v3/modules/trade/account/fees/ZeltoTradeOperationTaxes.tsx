import {
  Card,
  Loader,
  NorvelaButton,
  NorvelaSvg,
  Spacing,
  TextView,
  type Theme,
  useTheme,
  useThemeAwareObject,
} from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { logEvent } from '@/app/shared/analytics';
import { actionEvent } from '@/app/shared/analyticsEvents';
import { LoadError } from '@/components/LoadError';
import { Page } from '@/components/Page';
import { useNavigationHeaderTitle } from '@/components/useNavigationHeaderTitle';
import { useProfileTrade } from '@/money/market/useMarket';
import { useProgressiveFees } from '@/money/market/useProgressiveFees';
import { openURL } from '@/platform/openURL';
import { settings } from '@/settings';
import { CountriesEnum } from '@/store/constants/tradeOrders';
import type { FeeLevel } from '@/store/slices/zeltoTrade';
import { FeeRates } from './FeeRates';
import { SEGMENT_EVENTS_TRADE_TAX_LEVELS as EVENTS } from './feeEvents';

/** Screen with all levels of trading fees. */
export default function ZeltoTradeOperationTaxes() {
  const { t } = useTranslation();
  const { theme } = useTheme();
  useNavigationHeaderTitle('zeltotrade_progressive_fees_operation_taxes_title');
  const { fees, isError, retry } = useProgressiveFees();
  const { userProfile } = useProfileTrade();
  const [openLevels, setOpenLevels] = useState<number[]>([]);

  if (!fees) return <Page>{isError ? <LoadError onRetry={retry} /> : <Loader />}</Page>;

  const handleToggle = (index: number) => {
    const newOpenLevels = openLevels.includes(index)
      ? openLevels.filter((openLevel) => openLevel !== index)
      : [...openLevels, index];
    const [firstOpenLevel] = newOpenLevels;
    const option = `level ${firstOpenLevel === undefined ? 'closed' : firstOpenLevel + 1}`;
    logEvent(actionEvent(EVENTS.SELECT_ZELTOTRADE_LEVELS_ALL_OPTION, { option }));
    setOpenLevels(newOpenLevels);
  };
  const handleHelp = () => {
    logEvent(actionEvent(EVENTS.SELECT_ZELTOTRADE_LEVELS_ALL_HELP));
    const isBrazilian = userProfile?.country === CountriesEnum.BRAZIL;
    const { tradeFees, tradeFeesBrazil } = settings.pages;
    openURL(isBrazilian ? tradeFeesBrazil : tradeFees).catch(() => undefined);
  };
  const currentLevel = fees.fee_levels.findIndex(
    ({ min_volume, max_volume }) =>
      min_volume <= fees.volume && (max_volume === null || fees.volume <= max_volume),
  );

  return (
    <Page>
      <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.content}>
        {fees.fee_levels.map((level, index) => (
          <LevelCard
            key={level.min_volume}
            level={level}
            number={index + 1}
            isCurrent={index === currentLevel}
            isOpen={openLevels.includes(index)}
            onToggle={() => handleToggle(index)}
          />
        ))}
      </ScrollView>
      <NorvelaButton
        buttonType="TERTIARY"
        buttonSize="LARGE"
        text={t('zeltotrade_progressive_fees_all_fees')}
        testID="screen-balances-bottom-sheet-button-show"
        showIcon
        icon={(size) => (
          <NorvelaSvg name="Info" width={size} height={size} color={{ fill: theme.textColor.primary }} />
        )}
        onPress={handleHelp}
      />
    </Page>
  );
}

interface LevelCardProps {
  level: FeeLevel;
  number: number;
  isCurrent: boolean;
  isOpen: boolean;
  onToggle: () => void;
}

function LevelCard({ level, number, isCurrent, isOpen, onToggle }: LevelCardProps) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const themed = useThemeAwareObject(createStyles);
  return (
    <Card disabledOnPress style={themed.card}>
      <Pressable
        role="button"
        aria-expanded={isOpen}
        testID={`fee-level-${number}`}
        onPress={onToggle}
        style={({ pressed }) => [themed.head, pressed && themed.pressed]}
      >
        <TextView fontSize="SubheadlineM" fontType="Bold" textAlign="Left">
          {t('zeltotrade_progressive_fees_accordion_level', { level: number })}
        </TextView>
        {isCurrent && (
          <View style={themed.badge}>
            <TextView fontSize="BodyS" fontType="Bold" textColor="primary">
              {t('zeltotrade_progressive_fees_current_level')}
            </TextView>
          </View>
        )}
        <NorvelaSvg
          name={isOpen ? 'ChevronUp' : 'ChevronDown'}
          width={12}
          height={12}
          color={{ fill: theme.textColor.neutralLight }}
          style={themed.chevron}
        />
      </Pressable>
      {isOpen && (
        <View style={themed.content}>
          <FeeRates level={level} />
        </View>
      )}
    </Card>
  );
}

const styles = StyleSheet.create({ content: { gap: Spacing.space12V, paddingVertical: Spacing.space16V } });

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    card: { padding: 0, backgroundColor: theme.bg.neutralLightest },
    head: {
      minHeight: 56,
      flexDirection: 'row',
      alignItems: 'center',
      gap: Spacing.space12H,
      paddingHorizontal: Spacing.space20H,
      borderRadius: 12,
    },
    pressed: { opacity: 0.6 },
    badge: {
      paddingHorizontal: Spacing.space12H,
      paddingVertical: 2,
      borderRadius: 12,
      backgroundColor: theme.bg.primaryLightest,
    },
    chevron: { marginLeft: 'auto' },
    content: { paddingHorizontal: Spacing.space20H, paddingBottom: Spacing.space20V },
  });
