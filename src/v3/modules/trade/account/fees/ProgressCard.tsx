import { Card, Spacing, TextView, type Theme, useTheme, useThemeAwareObject } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { ProgressBar } from '@/components/ProgressBar';
import { SectionTitle } from '@/components/SectionTitle';
import { getFormatWithTwoDecimals } from '@/money/market/formats';
import type { useProgressiveFees } from '@/money/market/useProgressiveFees';
import { FeeRates } from './FeeRates';

type Fees = ReturnType<typeof useProgressiveFees>;

interface ProgressCardProps {
  volume: number;
  level: NonNullable<Fees['currentFeeInfo']>;
}

/** Card with the customer's progress towards the next fee level, and their current fees. */
export function ProgressCard({ volume, level }: ProgressCardProps) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  return (
    <Card disabledOnPress style={styles.card}>
      <SectionTitle>{t('zeltotrade_progressive_fees_progress_card_title')}</SectionTitle>
      <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left">
        {t('zeltotrade_progressive_fees_progress_card_subtitle')}
      </TextView>
      <TextView
        fontSize="HeadelineM"
        fontType="Bold"
        textAlign="Left"
        nativeProps={{ testID: 'fees-volume' }}
      >
        {t('zeltotrade_progressive_fees_progress_card_volume', { volume: getFormatWithTwoDecimals(volume) })}
      </TextView>
      <ProgressBar
        limitsBar
        numberOfSteps={100}
        actualStep={level.percentage}
        colors={[theme.bg.primary, theme.bg.primary]}
      />
      <View style={styles.ends}>
        <TextView fontSize="BodyS" textColor="neutralLight">
          {level.currentLevel}
        </TextView>
        {level.max_volume !== null && <TextView fontSize="BodyS">{level.nextLevel}</TextView>}
      </View>
      <TextView fontSize="BodyS" textColor="neutralLight" textAlign="Left">
        {t('zeltotrade_progressive_fees_progress_card_second_subtitle')}
      </TextView>
      <View style={styles.line} />
      <SectionTitle>{level.currentLevel}</SectionTitle>
      <FeeRates level={level} volume={volume} />
    </Card>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    card: { gap: Spacing.space12V, backgroundColor: theme.bg.neutralLightest },
    ends: { flexDirection: 'row', justifyContent: 'space-between' },
    line: { height: 1, backgroundColor: theme.stroke.neutralLighter },
  });
