import {
  Card,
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
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { navigationService } from '@/app/shared/navigation';
import { Page } from '@/components/Page';
import { SectionTitle } from '@/components/SectionTitle';
import { useNavigationHeaderTitle } from '@/components/useNavigationHeaderTitle';
import {
  setFilterPair,
  setFiltersMyOrderPeriod,
  setFiltersMyOrderStatus,
  setFiltersMyOrderType,
} from '@/money/market/tradeActions';
import {
  type FilterOrdersType,
  filterOrdersType,
  MyOrdersPeriodFilterEnum,
  OrdersStatusEnum,
} from '@/store/constants/tradeOrders';
import type { RootState } from '@/store/rootReducer';
import { useAppDispatch } from '@/store/useAppDispatch';
import { areAllStatuses, isSideSelected, mainStatuses, toggleStatus } from './ordersModel';
import { periodTitleKeys } from './orderTexts';
import { PairIcon } from './PairIcon';
import { SectionTags } from './SectionTags';

const { ALL_ORDES, BUY_ORDERS, SELL_ORDERS } = filterOrdersType;

const sides = [
  { side: ALL_ORDES, titleKey: 'all', id: 'all-orders' },
  { side: BUY_ORDERS, titleKey: 'zeltotrade_confirmation_order_buy', id: 'buy' },
  { side: SELL_ORDERS, titleKey: 'zeltotrade_confirmation_order_sell', id: 'sell' },
];

const statuses = [
  { status: OrdersStatusEnum.OPENED, titleKey: 'zeltotrade_orders_opened_fiilter_title', id: 'opened' },
  { status: OrdersStatusEnum.EXECUTED, titleKey: 'zeltotrade_orders_executed_filter_title', id: 'executed' },
  { status: OrdersStatusEnum.CANCELED, titleKey: 'zeltotrade_orders_canceled_filter_title', id: 'canceled' },
];

const periods = [
  { period: MyOrdersPeriodFilterEnum.ALL, id: 'all' },
  { period: MyOrdersPeriodFilterEnum.THREE_MONTHS, id: '90' },
  { period: MyOrdersPeriodFilterEnum.ONE_MONTH, id: '30' },
  { period: MyOrdersPeriodFilterEnum.SIX_MONTHS, id: '180' },
];

/**
 * Screen with all filters of the order history. The pair applies as soon as it is chosen, the other filters
 * when "Filter" is pressed.
 */
export default function ZeltoTradeAvancedFilters() {
  const { t } = useTranslation();
  const dispatch = useAppDispatch();
  useNavigationHeaderTitle('zeltotrade_orders_title');
  const currentFilters = useSelector(({ zeltoTrade }: RootState) => zeltoTrade);
  const [selectedSide, setSelectedSide] = useState<FilterOrdersType>(currentFilters.myOrderType);
  const [selectedStatuses, setSelectedStatuses] = useState(currentFilters.myOrderStatusFilter);
  const [selectedPeriod, setSelectedPeriod] = useState(currentFilters.myOrdersPeriodFilter);

  const handleClear = () => {
    setSelectedSide(ALL_ORDES);
    setSelectedStatuses([]);
    setSelectedPeriod(MyOrdersPeriodFilterEnum.ALL);
    dispatch(setFilterPair(null));
  };
  const handleApply = () => {
    dispatch(setFiltersMyOrderType(selectedSide));
    dispatch(setFiltersMyOrderStatus(selectedStatuses));
    dispatch(setFiltersMyOrderPeriod(selectedPeriod));
    navigationService.goBack();
  };

  return (
    <Page>
      <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.content}>
        <View style={styles.head}>
          <SectionTitle style={styles.title}>{t('zeltotrade_avanced_filters_title')}</SectionTitle>
          <NorvelaButton
            buttonType="TEXT_LINK"
            buttonSize="SMALL"
            text={t('zeltotrade_avanced_filters_clear_filters')}
            onPress={handleClear}
            testID="clear-filters"
          />
        </View>
        <View style={styles.pair}>
          <SectionTitle>{t('zeltotrade_avanced_filters_pairs')}</SectionTitle>
          <SelectedPair />
        </View>
        <SectionTags
          title={t('zeltotrade_orders_type_orders_filter_title')}
          tags={sides.map(({ side, titleKey, id }) => ({
            text: t(titleKey),
            status: isSideSelected(selectedSide, side),
            onPress: () => setSelectedSide(side),
            testID: `tag-order-filter-${id}`,
          }))}
        />
        <SectionTags
          title={t('status')}
          tags={[
            {
              text: t('all'),
              status: areAllStatuses(selectedStatuses),
              onPress: () => setSelectedStatuses([...mainStatuses]),
              testID: 'tag-order-filter-all-primary-orders',
            },
            ...statuses.map(({ status, titleKey, id }) => ({
              text: t(titleKey),
              status: selectedStatuses.length === 0 || selectedStatuses.includes(status),
              onPress: () => setSelectedStatuses(toggleStatus(selectedStatuses, status)),
              testID: `tag-order-filter-${id}-orders`,
            })),
          ]}
        />
        <SectionTags
          title={t('zeltotrade_orders_period_filter_title')}
          tags={periods.map(({ period, id }) => ({
            text: t(periodTitleKeys[period]),
            status: selectedPeriod === period,
            onPress: () => setSelectedPeriod(period),
            testID: `tag-order-filter-${id}-period-orders`,
          }))}
        />
      </ScrollView>
      <NorvelaButton
        buttonType="PRIMARY"
        buttonSize="LARGE"
        text={t('filter')}
        testID="button-filter"
        onPress={handleApply}
      />
    </Page>
  );
}

function SelectedPair() {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const themed = useThemeAwareObject(createStyles);
  const pair = useSelector(({ zeltoTrade }: RootState) => zeltoTrade.filterPair);
  return (
    <Card
      testID="filter-pair"
      style={themed.card}
      onPress={() => navigationService.navigate('ZeltoTradeChangePair')}
    >
      <PairIcon coin={pair?.base} size={34} />
      <TextView fontSize="SubheadlineM" fontType="Bold" textAlign="Left" style={styles.title}>
        {pair?.base.code ?? t('all')}
        {pair && (
          <TextView fontSize="SubheadlineM" textColor="neutralLight">
            /{pair.quote.code}
          </TextView>
        )}
      </TextView>
      <NorvelaSvg name="ChevronRight" width={12} height={12} color={{ fill: theme.textColor.neutralLight }} />
    </Card>
  );
}

const styles = StyleSheet.create({
  content: { gap: Spacing.space24V, paddingTop: Spacing.space16V, paddingBottom: Spacing.space24V },
  head: { flexDirection: 'row', alignItems: 'center', gap: Spacing.space12H },
  title: { flex: 1 },
  pair: { gap: Spacing.space12V },
});

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    card: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: Spacing.space12H,
      paddingVertical: Spacing.space12V,
      backgroundColor: theme.bg.neutralLightest,
    },
  });
