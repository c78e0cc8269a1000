import { BottomSheet, NorvelaSvg, NorvelaTag, Spacing, TextView, useTheme } from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Pressable, StyleSheet, View } from 'react-native';
import type { ChartPeriod } from './periods';

interface ChartPeriodsProps {
  periods: readonly ChartPeriod[];
  /** The value of the period that the chart shows. */
  periodSelected?: string;
  handlePeriodEvent: (period: ChartPeriod) => void;
}

/** Number of periods that fit into the row. The bottom sheet lists all periods. */
const ROW_PERIODS = 5;

/** Selector for the time that one candle covers. */
export function ChartPeriods({ periods, periodSelected, handlePeriodEvent }: ChartPeriodsProps) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const [isOpen, setOpen] = useState(false);
  return (
    <View style={styles.row} role="radiogroup" aria-label={t('intervals')}>
      {periods.slice(0, ROW_PERIODS).map((period) => {
        const isSelected = period.value === periodSelected;
        return (
          <Pressable
            key={period.value}
            role="radio"
            aria-checked={isSelected}
            testID={`period-${period.value}`}
            onPress={() => handlePeriodEvent(period)}
            style={({ pressed }) => [styles.column, pressed && styles.pressed]}
          >
            <TextView
              fontSize="BodyM"
              fontType={isSelected ? 'Bold' : 'Regular'}
              textColor={isSelected ? 'primaryDark' : 'neutralLight'}
            >
              {period.label}
            </TextView>
          </Pressable>
        );
      })}
      {periods.length > ROW_PERIODS && (
        <Pressable
          role="button"
          testID="period-more"
          onPress={() => setOpen(true)}
          style={({ pressed }) => [styles.column, pressed && styles.pressed]}
        >
          <TextView fontSize="BodyM" textColor="neutralLight" nativeProps={{ numberOfLines: 1 }}>
            {t('module_operation_more')}
          </TextView>
          <NorvelaSvg
            name="ChevronDown"
            width={10}
            height={10}
            color={{ fill: theme.textColor.neutralLight }}
          />
        </Pressable>
      )}
      <BottomSheet show={isOpen} onClose={() => setOpen(false)} title={t('intervals')}>
        <View style={styles.tags}>
          {periods.map((period) => (
            <NorvelaTag
              key={period.value}
              text={period.label}
              status={period.value === periodSelected}
              testID="period-tag-btn"
              onPress={() => {
                setOpen(false);
                handlePeriodEvent(period);
              }}
            />
          ))}
        </View>
      </BottomSheet>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  column: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    minHeight: 44,
  },
  pressed: { opacity: 0.6 },
  tags: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, marginBottom: Spacing.space16V },
});
