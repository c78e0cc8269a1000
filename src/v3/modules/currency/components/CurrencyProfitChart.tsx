import {
  Card,
  Loader,
  NorvelaButton,
  NorvelaSvg,
  Spacing,
  TextView,
  type Theme,
  useThemeAwareObject,
} from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Pressable, StyleSheet, View } from 'react-native';
import { GraphTypes } from '@/app/shared/currencyKinds';
import { CurrencyProfitChartBar } from '@/components/charts/ProfitBar';
import { useMoney } from '@/money/useMoney';
import { type GraphType, today, useCurrencyProfits } from '@/money/yields/useCurrencyProfits';
import type { CurrencyInfo } from '@/store/slices/currencies';
import { useChangeTones } from '@/styles/useChangeTones';

interface CurrencyProfitChartProps {
  info: CurrencyInfo;
  onPressTitleIcon: () => void;
}

/** What the currency has yielded by itself, period by period. */
export function CurrencyProfitChart({ info, onPressTitleIcon }: CurrencyProfitChartProps) {
  const { t } = useTranslation();
  const styles = useThemeAwareObject(createStyles);
  const { format } = useMoney();
  const tones = useChangeTones();
  const [graphType, setGraphType] = useState((info.savings?.default_graph ?? 'weekly') as GraphType);
  const [period, setPeriod] = useState(today);
  const [chosen, setChosen] = useState<number>();
  const { data, isError, isFetching } = useCurrencyProfits(info.ticker, graphType, period);

  const bars = data?.chart ?? [];
  const selected = Math.min(chosen ?? bars.length - 1, bars.length - 1);
  const bar = bars[selected];
  const reference = data?.currency_reference ?? '';
  const write = (value: number | undefined) => format({ value: value?.toFixed(8), currency: reference });
  const turnTo = (next: string | undefined) => {
    if (!next) return;
    setPeriod(next);
    setChosen(undefined);
  };
  const title = [
    t('currency_profit_chart_title'),
    data?.period_month && t(data.period_month),
    data?.period_year,
  ];

  return (
    <Card disabledOnPress style={styles.card}>
      <View style={styles.heading}>
        <TextView fontSize="SubheadlineM" fontType="Bold" textAlign="Left">
          {title.filter(Boolean).join(' ')}
        </TextView>
        <NorvelaButton
          buttonType="TERTIARY"
          buttonSize="XSMALL"
          iconOnly
          accessibilityLabel={t('see_detail')}
          icon={(size, fill) => <NorvelaSvg name="Info" width={size} height={size} color={{ fill }} />}
          onPress={onPressTitleIcon}
        />
      </View>
      {isError ? (
        <View style={styles.error}>
          <NorvelaSvg name="IllustrationWarning" width={48} height={48} />
          <TextView fontSize="BodyM">{t('error_handler_savings_graph_title')}</TextView>
        </View>
      ) : (
        <>
          <View style={styles.period}>
            <Turn
              icon="ChevronLeft"
              label={t('previous_period')}
              onPress={() => turnTo(data?.previous_period)}
              isOn={Boolean(data?.previous_period)}
            />
            <TextView fontSize="SubheadlineL" fontType="Bold">
              {write(data?.total_period_profit_reference)}
            </TextView>
            <Turn
              icon="ChevronRight"
              label={t('next_period')}
              onPress={() => turnTo(data?.next_period)}
              isOn={Boolean(data?.next_period)}
            />
          </View>
          {bar && (
            <TextView fontSize="BodyM" textColor="neutralLight">
              {`${t(`saving_account_graph_${graphType}_description`, {
                periodValue: bar.label.value,
                periodTitle: t(bar.label.title),
              })}: `}
              <TextView fontSize="BodyM" fontType="Bold" textColor={tones.gain}>
                {`+ ${write(bar.amount_reference)}`}
              </TextView>
            </TextView>
          )}
          <View style={styles.bars}>
            {bars.map(({ amount, label }, index) => (
              <CurrencyProfitChartBar
                // biome-ignore lint/suspicious/noArrayIndexKey: the parts of a period keep their places, and months share letters
                key={index}
                label={label.value}
                percentage={amount / (data?.max_period_profit || 1)}
                barsWidth={graphType === 'yearly' ? 'MEDIUM' : 'LARGE'}
                selected={index === selected}
                onSelect={() => setChosen(index)}
              />
            ))}
            {isFetching && !data && <Loader width={60} height={60} />}
          </View>
        </>
      )}
      <View style={styles.types}>
        {Object.entries(GraphTypes)
          .filter(([, type]) => info.savings?.graph_types.includes(type))
          .map(([label, type]) => (
            <Pressable
              key={type}
              role="radio"
              aria-checked={type === graphType}
              onPress={() => {
                setGraphType(type);
                setChosen(undefined);
              }}
              style={[styles.type, type === graphType && styles.chosen]}
            >
              <TextView
                fontSize="BodyM"
                fontType={type === graphType ? 'Bold' : 'Regular'}
                textColor={type === graphType ? 'primaryDark' : 'neutralLight'}
              >
                {label}
              </TextView>
            </Pressable>
          ))}
      </View>
    </Card>
  );
}

interface TurnProps {
  icon: 'ChevronLeft' | 'ChevronRight';
  label: string;
  isOn: boolean;
  onPress: () => void;
}

const Turn = ({ icon, label, isOn, onPress }: TurnProps) => (
  <NorvelaButton
    buttonType="TERTIARY"
    buttonSize="MEDIUM"
    iconOnly
    accessibilityLabel={label}
    disabled={!isOn}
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
    bars: { minHeight: 124, flexDirection: 'row', justifyContent: 'space-between' },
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
    chosen: { borderColor: theme.transparent, backgroundColor: theme.bg.primaryLighter },
  });
