import { FORM_ID, Spacing, type Theme, useThemeAwareObject } from '@zelto/norvela';
import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { navigationService, openRoute, useRouteParams } from '@/app/shared/navigation';
import { LoadingScreen } from '@/app/shared/screens/LoadingScreen';
import { ESection, useFeatures } from '@/app/shared/useFeatures';
import { Layout } from '@/components/Layout';
import { LoadError } from '@/components/LoadError';
import { StaleMarketNotice } from '@/components/StaleMarketNotice';
import type { PairSummary } from '@/store/slices/zeltoTrade';
import { SEGMENT_EVENTS_TRADE_CREATE_ORDER as events } from '../../account/orders/orderEvents';
import { trackTrade, trackTradeView } from '../../account/tradeAccountEvents';
import { OrderBookModule } from '../book/OrderBookModule';
import { BuyAndSellModule } from '../form/BuyAndSellModule';
import type { OrderSide, TappedPrice } from '../form/useBuyAndSellModule';
import { OrderList } from '../orders/OrderList';
import { PairHeader } from './PairHeader';
import { useLinkedOrCurrentPair } from './useLinkedOrCurrentPair';

/** Trading screen of one pair, with its order book, the order form and the customer's orders. */
export default function ZeltoTradeCurrencyResume() {
  const { currentPair, isError, retry } = useLinkedOrCurrentPair();
  useEffect(() => trackTradeView(events.VIEW_ZELTOTRADE_CREATE_ORDER), []);
  if (currentPair) return <PairScreen currentPair={currentPair} />;
  if (!isError) return <LoadingScreen hasOwnHeader goBack={navigationService.goBack} />;
  return (
    <Layout>
      <LoadError onRetry={retry} />
    </Layout>
  );
}

const isOperation = (side: string | undefined): side is OrderSide => side === 'buy' || side === 'sell';

/**
 * The selected side of the order form, and its setter. If a link or the chart opens this screen with another
 * side, that replaces the customer's choice.
 */
function useOrderSide() {
  const params = useRouteParams('ZeltoTradeCurrencyResume');
  const [operation, setOperation] = useState<OrderSide>('buy');
  const [previousParams, setPreviousParams] = useState<typeof params>();
  if (params !== previousParams) {
    setPreviousParams(params);
    if (isOperation(params?.order_type)) setOperation(params.order_type);
  }
  return [operation, setOperation] as const;
}

function PairScreen({ currentPair }: { currentPair: PairSummary }) {
  const { t } = useTranslation();
  const styles = useThemeAwareObject(createStyles);
  const { isSectionEnabled } = useFeatures();
  const [operation, setOperation] = useOrderSide();
  const [tappedPrice, setTappedPrice] = useState<TappedPrice>();
  const [isBookLoading, setBookLoading] = useState(true);
  const [isPlacing, setPlacing] = useState(false);
  const loading = isBookLoading || isPlacing;

  return (
    <SafeAreaView edges={['top', 'bottom']} style={styles.screen}>
      <PairHeader
        currentPair={currentPair}
        otherScreen={
          isSectionEnabled(ESection.CHART_ZELTO_TRADE)
            ? {
                icon: 'Trade',
                label: t('zeltotrade_chart'),
                onPress: () => openRoute({ name: 'ZeltoTradeChart' }),
              }
            : undefined
        }
      />
      <StaleMarketNotice style={layout.old} />
      <ScrollView
        showsVerticalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={layout.content}
      >
        <View style={layout.columns}>
          <View style={layout.book}>
            <View style={StyleSheet.absoluteFill}>
              <OrderBookModule
                loading={loading}
                setLoading={setBookLoading}
                onPressFlatList={(price) => setTappedPrice({ price })}
              />
            </View>
          </View>
          <View nativeID={FORM_ID} style={layout.form}>
            <BuyAndSellModule
              currentPair={currentPair}
              operation={operation}
              handlePressSegmentedButton={(side) => {
                trackTrade(events.SELECT_ZELTOTRADE_CREATE_ORDER_TYPE, { type_selected: side });
                setOperation(side);
              }}
              refreshUnitPrice={tappedPrice}
              loading={loading}
              setLoading={setPlacing}
            />
          </View>
        </View>
        <OrderList currentPair={currentPair} loading={loading} />
      </ScrollView>
    </SafeAreaView>
  );
}

const layout = StyleSheet.create({
  old: { paddingHorizontal: Spacing.space16H, paddingVertical: 4 },
  content: { paddingHorizontal: Spacing.space16H, paddingBottom: Spacing.space24V },
  columns: { flexDirection: 'row', gap: Spacing.space12H },
  /** As high as the order form, however many rows the order book has. */
  book: { flex: 5 },
  form: { flex: 6 },
});

const createStyles = (theme: Theme) =>
  StyleSheet.create({ screen: { flex: 1, backgroundColor: theme.bg.base } });
