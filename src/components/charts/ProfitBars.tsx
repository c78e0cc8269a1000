import { TextView } from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useMoneyFormat } from '@/money/useMoneyFormat';
import type { GraphType, Profits } from '@/money/yields/useCurrencyProfits';
import { useChangeColors } from '@/styles/useChangeColors';
import { CurrencyProfitChartBar } from './ProfitBar';

/** Returns the title of the chart, such as "Yields December 2026". */
export function useProfitsTitle(data: Profits | undefined): string {
  const { t } = useTranslation();
  const month = data?.period_month && t(data.period_month);
  return [t('currency_profit_chart_title'), month, data?.period_year].filter(Boolean).join(' ');
}

interface ProfitBarsProps {
  data: Profits;
  graphType: GraphType;
  textAlign?: 'Left' | 'Center';
}

/**
 * Bar chart of a currency's yields in a period. Shows the amount of the selected bar, which is the last one
 * until the customer selects another.
 */
export function ProfitBars({ data, graphType, textAlign }: ProfitBarsProps) {
  const { t } = useTranslation();
  const { amount: formatAmount } = useMoneyFormat();
  const changeColors = useChangeColors();
  const [selectedIndex, setSelectedIndex] = useState<number>();
  const currentIndex = selectedIndex ?? data.chart.length - 1;
  const currentBar = data.chart[currentIndex];
  const formatYield = (value: number) =>
    formatAmount({ amount: value.toFixed(8), currency: data.currency_reference });
  const description =
    currentBar &&
    t(`saving_account_graph_${graphType}_description`, {
      periodValue: currentBar.label.value,
      periodTitle: t(currentBar.label.title),
    });
  return (
    <>
      {currentBar && (
        <TextView fontSize="BodyM" textColor="neutralLight" textAlign={textAlign}>
          {`${description}: `}
          <TextView fontSize="BodyM" fontType="Bold" textColor={changeColors.gain}>
            {`+ ${formatYield(currentBar.amount_reference)}`}
          </TextView>
        </TextView>
      )}
      <View style={styles.bars}>
        {data.chart.map((bar, index) => (
          <CurrencyProfitChartBar
            // biome-ignore lint/suspicious/noArrayIndexKey: the order is fixed, and months share initials
            key={index}
            label={bar.label.value}
            percentage={bar.amount / (data.max_period_profit || 1)}
            barsWidth={graphType === 'yearly' ? 'MEDIUM' : 'LARGE'}
            selected={index === currentIndex}
            onSelect={() => setSelectedIndex(index)}
          />
        ))}
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  bars: {
    width: '100%',
    minHeight: 124,
    flexDirection: 'row',
    justifyContent: 'space-between',
    marginTop: 'auto',
  },
});
