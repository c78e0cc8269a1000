import { toDecimal } from '@zelto/core-library';
import { Loader, NorvelaButton, Spacing, TextView, type Theme, useThemeAwareObject } from '@zelto/norvela';
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { Page } from '@/components/Page';
import { PullToRefresh } from '@/components/refresh/PullToRefresh';
import { useNavigationHeaderTitle } from '@/components/useNavigationHeaderTitle';
import { getFormatDate } from '@/money/market/formats';
import type { RootState } from '@/store/rootReducer';
import type { TradeOrder } from '@/store/slices/zeltoTrade';
import { CancelOrderModal } from './CancelOrderModal';
import { DescriptionRow } from './DescriptionRow';
import { canBeCancelled } from './ordersModel';
import { formatExecutedPercentage, getStatusTitleKey, isBuyOrder } from './orderTexts';
import { SideBadge } from './SideBadge';
import { useOrderAmounts } from './useOrderAmounts';
import { useZeltoTradeOrdersDetail } from './useZeltoTradeOrdersDetail';
import { NoOrders } from './ZeltoTradeOrders';

/** Screen with all details of one order. */
export default function ZeltoTradeOrdersDetail() {
  const order = useSelector(({ zeltoTrade }: RootState) => zeltoTrade.currentOrder);
  useNavigationHeaderTitle('zeltotrade_navigation_order_detail_title');
  return <Page>{order ? <Detail key={order.code} order={order} /> : <NoOrders />}</Page>;
}

function Detail({ order }: { order: TradeOrder }) {
  const { t } = useTranslation();
  const styles = useThemeAwareObject(createStyles);
  const detail = useZeltoTradeOrdersDetail(order);
  const isOpen = canBeCancelled(order);
  const { pair, total_price, remaining_price } = order;
  const isBuy = isBuyOrder(order);
  const requestedPrice = toDecimal(total_price).plus(toDecimal(remaining_price)).toFixed();
  const { formatBaseAmount, formatQuoteAmount, formatPrice } = useOrderAmounts(order);
  const refreshControl = <PullToRefresh refreshing={detail.refreshing} onRefresh={detail.onRefresh} />;

  if (detail.isCancelling) return <Loader width={120} height={120} />;

  return (
    <>
      <ScrollView
        showsVerticalScrollIndicator={false}
        contentContainerStyle={styles.content}
        refreshControl={isOpen ? refreshControl : undefined}
      >
        <View style={styles.head}>
          <View style={styles.names}>
            <TextView fontSize="HeadlineL" fontType="Bold" textAlign="Left" isHeading>
              {t(isBuy ? 'zeltotrade_order_detail_type_buy' : 'zeltotrade_order_detail_type_sell')}
            </TextView>
            <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left">
              {getFormatDate(order.create_date, 'D/MM/Y - HH:mm')}
            </TextView>
            <TextView
              fontSize="BodyM"
              fontType="Bold"
              textAlign="Left"
              nativeProps={{ testID: 'order-status' }}
            >
              {t(getStatusTitleKey(order))}
            </TextView>
          </View>
          <SideBadge isBuy={isBuy} text={formatExecutedPercentage(order)} />
        </View>
        <Section>
          <DescriptionRow
            title={t('zeltotrade_orders_detail_pair')}
            description={`${pair.base}/${pair.quote}`}
          />
          <DescriptionRow
            title={`${t('zeltotrade_orders_detail_amount')} (${pair.quote})`}
            description={formatQuoteAmount(requestedPrice)}
          />
          <DescriptionRow
            title={`${t('zeltotrade_orders_detail_unit_price')} (${pair.quote})`}
            description={formatPrice(order.unit_price)}
          />
          <DescriptionRow
            title={`${t('zeltotrade_orders_detail_quantity')} (${pair.base})`}
            description={formatBaseAmount(order.requested_amount)}
          />
          <DescriptionRow
            isOperation
            isBuy={isBuy}
            title={t('zeltotrade_orders_detail_executed_quantity')}
            description={formatExecutedPercentage(order)}
          />
          <DescriptionRow title={t('zeltotrade_orders_detail_identifier')} description={order.code} />
        </Section>
        <Section title={t('zeltotrade_orders_detail_total_executed')}>
          <DescriptionRow
            title={formatBaseAmount(order.executed_amount)}
            description={formatQuoteAmount(total_price)}
          />
        </Section>
        <Section title={t('zeltotrade_orders_detail_total_remaining')}>
          <DescriptionRow
            title={formatBaseAmount(order.remaining_amount)}
            description={formatQuoteAmount(remaining_price)}
          />
        </Section>
      </ScrollView>
      {isOpen && (
        <NorvelaButton
          buttonType="SECONDARY"
          buttonSize="LARGE"
          text={t('zeltotrade_orders_detail_button_text')}
          testID="norvela-button-orders-detail"
          onPress={detail.cancelOrderButtonOnPress}
        />
      )}
      <CancelOrderModal
        testID="cancel-order"
        isVisible={detail.isCancelModalOpen}
        onClose={detail.onCloseModal}
        onBack={detail.cancelOrderSkipButtonOnPress}
        onConfirm={detail.deleteOrder}
      />
    </>
  );
}

function Section({ title, children }: { title?: string; children: ReactNode }) {
  const styles = useThemeAwareObject(createStyles);
  return (
    <View style={styles.section}>
      {title && (
        <TextView fontSize="SubheadlineM" fontType="Bold" textAlign="Left">
          {title}
        </TextView>
      )}
      {children}
    </View>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    content: { paddingTop: Spacing.space16V, paddingBottom: Spacing.space24V },
    head: { flexDirection: 'row', alignItems: 'center', gap: Spacing.space12H },
    names: { flex: 1, gap: Spacing.space4V },
    section: {
      gap: Spacing.space8V,
      marginTop: Spacing.space16V,
      paddingTop: Spacing.space16V,
      borderTopWidth: 1,
      borderTopColor: theme.stroke.neutralLighter,
    },
  });
