import { StyleSheet, View } from 'react-native';
import { GraphTypes, SpecialCoins } from '@/app/shared/currencyKinds';
import { ProfitBars, useProfitsTitle } from '@/components/charts/ProfitBars';
import { CachedCoinImage } from '@/components/coins/CachedCoinImage';
import { SectionTitle } from '@/components/SectionTitle';
import { type GraphType, useCurrencyProfits } from '@/money/yields/useCurrencyProfits';
import { ModuleItem } from '../frame/ModuleItem';
import { ModuleErrorTypes, ModuleName, type WidgetProps } from '../layout/moduleNames';

interface SavingsGraphConfig {
  currency?: string;
  graph_type?: string;
}

/** Widget with a chart of what the customer has recently earned just by holding a currency. */
export function SavingsGraphWidgetLarge({ config, position, size }: WidgetProps) {
  const { currency = SpecialCoins.ZQD, graph_type } = (config ?? {}) as SavingsGraphConfig;
  const isGraphType = Object.values<string>(GraphTypes).includes(graph_type ?? '');
  const graphType = (isGraphType ? graph_type : 'weekly') as GraphType;
  const { data, isError, isPending, isFetching, refetch } = useCurrencyProfits(currency, graphType);
  const title = useProfitsTitle(data);
  return (
    <ModuleItem
      type="Large"
      disabledOnPress
      isLoading={isPending || (isError && isFetching)}
      error={{
        showError: isError,
        onPressRetrieve: refetch,
        eventParams: {
          position,
          size,
          moduleName: ModuleName.SavingAccountsGraph,
          errorType: ModuleErrorTypes.Connection,
        },
      }}
    >
      <View style={styles.title}>
        <CachedCoinImage currency={currency} width={24} height={24} />
        <SectionTitle>{title}</SectionTitle>
      </View>
      {data && <ProfitBars data={data} graphType={graphType} textAlign="Left" />}
    </ModuleItem>
  );
}

const styles = StyleSheet.create({ title: { flexDirection: 'row', alignItems: 'center', gap: 8 } });
