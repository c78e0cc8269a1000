import {
  NorvelaButton,
  NorvelaSegmentedButton,
  Spacing,
  type Theme,
  useThemeAwareObject,
} from '@zelto/norvela';
import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { useSelector } from 'react-redux';
import { navigationService, openRoute } from '@/app/shared/navigation';
import { StaleMarketNotice } from '@/components/StaleMarketNotice';
import { getTradingViewConfig } from '@/money/market/market';
import type { RootState } from '@/store/rootReducer';
import type { PairSummary } from '@/store/slices/zeltoTrade';
import { useAppDispatch } from '@/store/useAppDispatch';
import { OrderBookModule } from '../book/OrderBookModule';
import type { OrderSide } from '../form/useBuyAndSellModule';
import { ExecutedOrdersList } from '../orders/ExecutedOrdersList';
import { PairHeader } from '../pair/PairHeader';
import { useCurrentPair } from '../useCurrentPair';
import { CandleChart } from './CandleChart';
import { CandleChartHeader } from './CandleChartHeader';
import { ChartPeriods } from './ChartPeriods';
import { getSupportedPeriods } from './periods';

/** Chart screen of the current pair, with its order book and the last trades. */
export default function ZeltoTradeChart() {
  const currentPair = useCurrentPair();
  const isMissing = !currentPair;
  useEffect(() => {
    if (isMissing) navigationService.replace('ZeltoTradeOrderBook');
  }, [isMissing]);
  return currentPair && <ChartScreen currentPair={currentPair} />;
}

function ChartScreen({ currentPair }: { currentPair: PairSummary }) {
  const { t } = useTranslation();
  const styles = useThemeAwareObject(createStyles);
  const [isBookLoading, setBookLoading] = useState(true);
  return (
    <SafeAreaView edges={['top', 'bottom']} style={styles.screen}>
      <PairHeader
        currentPair={currentPair}
        isLoading={isBookLoading}
        otherScreen={{
          icon: 'TradeCircle',
          label: t('zeltotrade_trade_pair'),
          onPress: navigationService.goBack,
        }}
      />
      <StaleMarketNotice style={layout.old} />
      <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={layout.content}>
        <CandleChartHeader currentPair={currentPair} />
        <ChartBlock pairCode={currentPair.pair.code} />
        <LowerPanel currentPair={currentPair} isLoading={isBookLoading} setLoading={setBookLoading} />
      </ScrollView>
      <View style={styles.sides}>
        <SideButton side="buy" />
        <SideButton side="sell" />
      </View>
    </SafeAreaView>
  );
}

function ChartBlock({ pairCode }: { pairCode: string }) {
  const { t } = useTranslation();
  const dispatch = useAppDispatch();
  const { height } = useWindowDimensions();
  const config = useSelector(({ zeltoTrade }: RootState) => zeltoTrade.tradingViewConfig);
  const [isError, setError] = useState(false);
  const [selectedPeriod, setSelectedPeriod] = useState<string>();
  useEffect(() => {
    dispatch(getTradingViewConfig()).then((isSuccess) => setError(!isSuccess));
  }, [dispatch]);

  const periods = getSupportedPeriods(config?.supported_resolutions ?? [], t);
  const period = selectedPeriod ?? periods[0]?.value;
  return (
    <View style={{ height: height / 2 - 20 }}>
      <ChartPeriods
        periods={periods}
        periodSelected={period}
        handlePeriodEvent={({ value }) => setSelectedPeriod(value)}
      />
      {/* If the periods can't be loaded, the chart uses its default period. */}
      {(config || isError) && <CandleChart pair={pairCode} period={period} />}
    </View>
  );
}

interface LowerPanelProps {
  currentPair: PairSummary;
  isLoading: boolean;
  setLoading: (isLoading: boolean) => void;
}

/** Tabs with the order book and the last trades of all customers. */
function LowerPanel({ currentPair, isLoading, setLoading }: LowerPanelProps) {
  const { t } = useTranslation();
  const [panel, setPanel] = useState<'book' | 'trades'>('book');
  return (
    <View style={layout.panel}>
      <NorvelaSegmentedButton
        size="Large"
        testID="segmented-button-order-list"
        data={[
          { title: t('order_book'), onFocus: panel === 'book', onPress: () => setPanel('book') },
          { title: t('executed'), onFocus: panel === 'trades', onPress: () => setPanel('trades') },
        ]}
      />
      {panel === 'book' ? (
        <OrderBookModule horizontalMode loading={isLoading} setLoading={setLoading} />
      ) : (
        <ExecutedOrdersList currentPair={currentPair} filterUser={false} />
      )}
    </View>
  );
}

/** Button that opens the order form to buy or to sell. */
function SideButton({ side }: { side: OrderSide }) {
  const { t } = useTranslation();
  return (
    <View style={layout.side}>
      <NorvelaButton
        buttonType={side === 'buy' ? 'SEMANTIC_CONFIRMATION' : 'SEMANTIC_ATTENTION_TRADE'}
        buttonSize="LARGE"
        text={t(side === 'buy' ? 'buy' : 'sell')}
        testID={`${side}-button`}
        onPress={() => openRoute({ name: 'ZeltoTradeCurrencyResume', params: { order_type: side } })}
      />
    </View>
  );
}

const layout = StyleSheet.create({
  old: { paddingHorizontal: Spacing.space16H, paddingVertical: 4 },
  content: { gap: Spacing.space8V, paddingHorizontal: Spacing.space16H, paddingBottom: Spacing.space24V },
  panel: { gap: Spacing.space12V, marginTop: Spacing.space12V },
  side: { flex: 1 },
});

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    screen: { flex: 1, backgroundColor: theme.bg.base },
    sides: {
      flexDirection: 'row',
      gap: Spacing.space12H,
      paddingHorizontal: Spacing.space16H,
      paddingVertical: Spacing.space12V,
      borderTopWidth: 1,
      borderTopColor: theme.stroke.neutralLighter,
    },
  });
