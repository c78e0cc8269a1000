import { HeaderButton, NorvelaModal, NorvelaSkeleton, Spacing, TextView, useTheme } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { openRoute } from '@/app/shared/navigation';
import { LoadError } from '@/components/LoadError';
import { CardOrder } from '../../account/orders/CardOrder';
import { NoOrders } from './NoOrders';
import type { OpenedPairOrders } from './useMyOpenedOrders';

interface MyOpenedOrdersProps {
  orders: OpenedPairOrders;
  /** Whether the screen is loading, or an order is being placed or cancelled. */
  isLoading: boolean;
  setLoadingOrders: (isLoading: boolean) => void;
}

/** List of the customer's open orders of a pair, with a button that cancels all of them. */
export function MyOpenedOrders({ orders, isLoading, setLoadingOrders }: MyOpenedOrdersProps) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const { opened } = orders;
  if (isLoading || orders.isLoading) return <MyOpenOrderesSkeleton />;
  if (orders.isError) return <LoadError onRetry={orders.retry} />;
  const isEmpty = opened.length === 0;
  return (
    <View>
      <View style={styles.head}>
        <TextView fontSize="BodyM" fontType="Bold" textAlign="Left" style={styles.count}>
          {t(opened.length < 2 ? 'zeltotrade_number_order' : 'number_orders', { orders: opened.length })}
        </TextView>
        <HeaderButton
          name="HistoryOrders"
          size={20}
          fill={theme.textColor.primary}
          aria-label={t('zeltotrade_orders_title')}
          testID="orders-history"
          onPress={() => openRoute({ name: 'ZeltoTradeOrders' })}
        />
        <HeaderButton
          name="Error"
          size={20}
          fill={isEmpty ? theme.textColor.disabled : theme.textColor.primary}
          aria-label={t('zeltotrade_widget_orders_secondary_btn_title')}
          testID="cancel-all-orders"
          disabled={isEmpty}
          onPress={orders.openCancelAll}
        />
      </View>
      {isEmpty && <NoOrders />}
      {opened.map((order, index) => (
        <CardOrder
          key={order.id}
          order={order}
          handleOnPress={orders.open}
          isOrderScreen={false}
          position={index + 1}
          setLoadingOrders={setLoadingOrders}
        />
      ))}
      <NorvelaModal
        type="FeedBack"
        show={orders.isCancelAllOpen}
        onClose={orders.closeCancelAll}
        iconClose
        iconProps={{ iconName: 'IllustrationWarning' }}
        title={t('zeltotrade_orders_detail_modal_title_cancel_all')}
        subtitle={t('zeltotrade_orders_detail_modal_subtitle_cancel_all')}
        buttonProps={{
          text: t('zeltotrade_orders_detail_modal_button_primary_cancel_all'),
          buttonOnPress: orders.onCancelAll,
        }}
        buttonSecondaryProps={{
          text: t('zeltotrade_orders_detail_modal_button_secondary'),
          buttonOnPress: orders.onCancelAllBack,
        }}
      />
    </View>
  );
}

const MyOpenOrderesSkeleton = () => (
  <NorvelaSkeleton>
    <View style={styles.skeleton}>
      <View style={styles.bar} />
      <View style={styles.card} />
    </View>
  </NorvelaSkeleton>
);

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center' },
  count: { flex: 1 },
  skeleton: { gap: 12, paddingTop: Spacing.space12V },
  bar: { width: 120, height: 16, borderRadius: 4 },
  card: { height: 140, borderRadius: 12 },
});
