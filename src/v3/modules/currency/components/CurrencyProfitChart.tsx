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
import { Pressable, StyleSheet, View } from 'react-native';
import { GraphTypes } from '@/app/shared/currencyKinds';
import { ProfitBars, useProfitsTitle } from '@/components/charts/ProfitBars';
import { useMoneyFormat } from '@/money/useMoneyFormat';
import { type GraphType, useCurrencyProfits } from '@/money/yields/useCurrencyProfits';
import type { CurrencyInfo } from '@/store/slices/currencies';

interface CurrencyProfitChartProps {
  info: CurrencyInfo;
  /** Opens more information about the yields. Undefined if there is none; the info button is hidden then. */
  onPressTitleIcon?: () => void;
}

/** Chart of what the customer has earned just by holding a currency, one period at a time. */
export function CurrencyProfitChart({ info, onPressTitleIcon }: CurrencyProfitChartProps) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  const { amount } = useMoneyFormat();
  const [graphType, setGraphType] = useState((info.savings?.default_graph ?? 'weekly') as GraphType);
  const [period, setPeriod] = useState<string>();
  const { data, isError, isFetching } = useCurrencyProfits(info.ticker, graphType, period);

  const title = useProfitsTitle(data);

  const total = data?.total_period_profit_reference?.toFixed(8);
  const graphTypes = (info.savings?.graph_types ?? []).flatMap((offered) =>
    Object.entries(GraphTypes).filter(([, type]) => type === offered),
  );

  return (
    <Card disabledOnPress style={styles.card}>
      <View style={styles.heading}>
        <TextView fontSize="SubheadlineM" fontType="Bold" textAlign="Left">
          {title}
        </TextView>
        {onPressTitleIcon && (
          <NorvelaButton
            buttonType="TERTIARY"
            buttonSize="XSMALL"
            iconOnly
            accessibilityLabel={t('see_detail')}
            icon={(size, fill) => <NorvelaSvg name="Info" width={size} height={size} color={{ fill }} />}
            onPress={onPressTitleIcon}
          />
        )}
      </View>
      {isError && !data ? (
        <View style={styles.error}>
          <NorvelaSvg name="IllustrationWarning" width={48} height={48} />
          <TextView fontSize="BodyM">{t('error_handler_savings_graph_title')}</TextView>
        </View>
      ) : (
        <>
          <View style={styles.period}>
            <PeriodButton
              icon="ChevronLeft"
              label={t('previous_period')}
              onPress={() => data && setPeriod(data.previous_period)}
              isEnabled={Boolean(data?.previous_period)}
            />
            <TextView fontSize="SubheadlineL" fontType="Bold">
              {amount({ amount: total, currency: data?.currency_reference ?? '' })}
            </TextView>
            <PeriodButton
              icon="ChevronRight"
              label={t('next_period')}
              onPress={() => data && setPeriod(data.next_period)}
              isEnabled={Boolean(data?.next_period)}
            />
          </View>
          {data ? (
            <ProfitBars key={`${graphType} ${period}`} data={data} graphType={graphType} />
          ) : (
            <View style={styles.waiting}>
              {isFetching && <Loader width={60} height={60} backgroundColor={theme.transparent} />}
            </View>
          )}
        </>
      )}
      <View style={styles.types}>
        {graphTypes.map(([label, type]) => {
          const isSelected = type === graphType;
          return (
            <Pressable
              key={type}
              role="radio"
              aria-checked={isSelected}
              onPress={() => setGraphType(type)}
              style={[styles.type, isSelected && styles.selected]}
            >
              <TextView
                fontSize="BodyM"
                fontType={isSelected ? 'Bold' : 'Regular'}
                textColor={isSelected ? 'primaryDark' : 'neutralLight'}
              >
                {label}
              </TextView>
            </Pressable>
          );
        })}
      </View>
    </Card>
  );
}

interface PeriodButtonProps {
  icon: 'ChevronLeft' | 'ChevronRight';
  label: string;
  isEnabled: boolean;
  onPress: () => void;
}

const PeriodButton = ({ icon, label, isEnabled, onPress }: PeriodButtonProps) => (
  <NorvelaButton
    buttonType="TERTIARY"
    buttonSize="MEDIUM"
    iconOnly
    accessibilityLabel={label}
    disabled={!isEnabled}
    icon={(size, fill) => <NorvelaSvg name={icon} width={size} height={size} color={{ fill }} />}
    onPress={onPress}
  />
);

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    card: { gap: Spacing.space12V, padding: 16 },
    heading: { flexDirection: 'row', alignItems: 'center', gap: 4 },
    error: { alignItems: 'center', gap: 8 },
    period: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
    waiting: { minHeight: 150, justifyContent: 'center' },
    types: { flexDirection: 'row', gap: 8 },
    type: {
      minWidth: 48,
      minHeight: 36,
      alignItems: 'center',
      justifyContent: 'center',
      borderWidth: 1,
      borderRadius: 8,
      borderColor: theme.stroke.neutralLighter,
    },
    selected: { borderColor: theme.transparent, backgroundColor: theme.bg.primaryLighter },
  });
