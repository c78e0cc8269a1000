import { TextView } from '@zelto/norvela';
import { useEffect, useEffectEvent, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { GraphTypes, SpecialCoins } from '@/app/shared/currencyKinds';
import { CurrencyProfitChartBar } from '@/components/charts/ProfitBar';
import { CachedCoinImage } from '@/components/coins/CachedCoinImage';
import { SectionTitle } from '@/components/SectionTitle';
import { useMoney } from '@/money/useMoney';
import { type GraphType, type Profits, today, useCurrencyProfits } from '@/money/yields/useCurrencyProfits';
import { useChangeTones } from '@/styles/useChangeTones';
import { ModuleItem } from '../frame/ModuleItem';
import { ModuleErrorTypes, ModuleName, type WidgetProps } from '../layout/moduleNames';

interface SavingsGraphConfig {
  currency?: string;
  graph_type?: string;
}

/** What a currency has yielded lately, just by being held. */
export function SavingsGraphWidgetLarge({ config, position, size, refreshData }: WidgetProps) {
  const { currency = SpecialCoins.ZQD, graph_type } = (config ?? {}) as SavingsGraphConfig;
  const type = Object.values<string>(GraphTypes).includes(graph_type ?? '') ? graph_type : 'weekly';
  const graphType = type as GraphType;
  const { data, isError, isPending, refetch } = useCurrencyProfits(currency, graphType, today());
  const readAgain = useEffectEvent(() => refetch());
  useEffect(() => {
    if (refreshData) readAgain();
  }, [refreshData]);
  return (
    <ModuleItem
      type="Large"
      disabledOnPress
      isLoading={isPending}
      error={{
        showError: isError && !data,
        onPressRetrieve: refetch,
        eventParams: {
          position,
          size,
          moduleName: ModuleName.SavingAccountsGraph,
          errorType: ModuleErrorTypes.Connection,
        },
      }}
    >
      {data && <Chart currency={currency} graphType={graphType} data={data} />}
    </ModuleItem>
  );
}

interface ChartProps {
  currency: string;
  graphType: GraphType;
  data: Profits;
}

function Chart({ currency, graphType, data }: ChartProps) {
  const { t } = useTranslation();
  const { amount } = useMoney();
  const tones = useChangeTones();
  const [chosen, setChosen] = useState<number>();
  const selected = chosen ?? data.chart.length - 1;
  const bar = data.chart[selected];
  const title = [
    t('currency_profit_chart_title'),
    data.period_month && t(data.period_month),
    data.period_year,
  ];
  const description = t(`saving_account_graph_${graphType}_description`, {
    periodValue: bar?.label.value,
    periodTitle: t(bar?.label.title ?? ''),
  });
  return (
    <>
      <View style={styles.title}>
        <CachedCoinImage currency={currency} width={24} height={24} />
        <SectionTitle>{title.filter(Boolean).join(' ')}</SectionTitle>
      </View>
      {bar && (
        <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left">
          {`${description}: `}
          <TextView fontSize="BodyM" fontType="Bold" textColor={tones.gain}>
            {`+ ${amount({ amount: bar.amount_reference.toFixed(8), currency: data.currency_reference })}`}
          </TextView>
        </TextView>
      )}
      <View style={styles.bars}>
        {data.chart.map(({ amount: yielded, label }, index) => (
          <CurrencyProfitChartBar
            // biome-ignore lint/suspicious/noArrayIndexKey: the parts of a period keep their places, and months share letters
            key={index}
            label={label.value}
            percentage={yielded / (data.max_period_profit || 1)}
            barsWidth={graphType === 'yearly' ? 'MEDIUM' : 'LARGE'}
            selected={index === selected}
            onSelect={() => setChosen(index)}
          />
        ))}
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  title: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  bars: { width: '100%', flexDirection: 'row', justifyContent: 'space-between', marginTop: 8 },
});
