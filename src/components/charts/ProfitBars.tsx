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
  const { amount } = useMoneyFormat();
  const changeColors = useChangeColors();
  const [chosen, setSelected] = useState<number>();
  const selected = chosen ?? data.chart.length - 1;
  const selectedBar = data.chart[selected];
  const formatYield = (value: number) =>
    amount({ amount: value.toFixed(8), currency: data.currency_reference });
  return (
    <>
      {selectedBar && (
        <TextView fontSize="BodyM" textColor="neutralLight" textAlign={textAlign}>
          {`${t(`saving_account_graph_${graphType}_description`, {
            periodValue: selectedBar.label.value,
            periodTitle: t(selectedBar.label.title),
          })}: `}
          <TextView fontSize="BodyM" fontType="Bold" textColor={changeColors.gain}>
            {`+ ${formatYield(selectedBar.amount_reference)}`}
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
            selected={index === selected}
            onSelect={() => setSelected(index)}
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
