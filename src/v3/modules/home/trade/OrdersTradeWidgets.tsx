import { Spacing, TextView, type Theme, useThemeAwareObject } from '@zelto/norvela';
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { ZeltoSvgIcon } from '@/components/ZeltoSvgIcon';
import { withPercentSign } from '@/lib/core/numberFormats';
import { useFormatter } from '@/lib/core/useNumberFormat';
import { calculatedPorcent } from '@/money/market/formats';
import { OrdersSideEnum } from '@/store/constants/tradeOrders';
import type { TradeOrder } from '@/store/slices/zeltoTrade';
import { ModuleItem } from '../frame/ModuleItem';
import { BottomSheetOrder } from './BottomSheetOrder';
import { type OpenedOrders, type OrdersWidgetType, useOpenedOrders } from './useOpenedOrders';

/** Widget with the number of open orders on the trading market. */
export function OrdersTradeWidgetSmall() {
  const orders = useOpenedOrders('Small');
  return (
    <OrdersFrame type="Small" orders={orders}>
      <View style={styles.small}>
        <ZeltoSvgIcon name="Orders" width={36} height={30} />
        <OrdersCount orders={orders} />
      </View>
    </OrdersFrame>
  );
}

/** Like `OrdersTradeWidgetSmall`, with the newest orders in addition. */
export function OrdersTradeWidgetMedium() {
  const orders = useOpenedOrders('Medium');
  return (
    <OrdersFrame type="Medium" orders={orders}>
      <View style={styles.medium}>
        <ZeltoSvgIcon name="Orders" width={36} height={30} />
        <View style={styles.row}>
          <OrdersCount orders={orders} />
          <View style={styles.orders}>
            {orders.orders.map((order) => (
              <OrderLine key={order.id} order={order} />
            ))}
          </View>
        </View>
      </View>
    </OrdersFrame>
  );
}

interface OrdersFrameProps {
  type: OrdersWidgetType;
  orders: OpenedOrders;
  children: ReactNode;
}

function OrdersFrame({ type, orders, children }: OrdersFrameProps) {
  const { t } = useTranslation();
  return (
    <ModuleItem
      type={type}
      isLoading={orders.isLoading}
      onPress={orders.actionWidget}
      error={{
        showError: orders.isError,
        title: t('zeltotrade_widget_orders_error_description'),
        nameIcon: 'IllustrationWarning',
        buttonText: t('zeltotrade_widget_orders_error_text_button'),
        onPressRetrieve: orders.retry,
        testID: 'button-recharge-order-widget',
      }}
      bottomSheetProps={{
        show: orders.sheet !== undefined,
        onClose: orders.closeSheet,
        // The confirmation has a heading of its own, below a picture.
        title: orders.sheet === 'cancel' ? undefined : t('zeltotrade_widget_orders_first_modal_title'),
        children: <BottomSheetOrder orders={orders} />,
      }}
    >
      {children}
    </ModuleItem>
  );
}

function OrdersCount({ orders: { ordersLength } }: { orders: OpenedOrders }) {
  const { t } = useTranslation();
  return (
    <View>
      <TextView fontSize="DisplayL" fontType="Bold" textAlign="Left">
        {ordersLength}
      </TextView>
      <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left">
        {t('zeltotrade_widget_orders_description')}
      </TextView>
    </View>
  );
}

/** The pair of an order, and how much of the order has been executed. */
function OrderLine({ order }: { order: TradeOrder }) {
  const themedStyles = useThemeAwareObject(createStyles);
  const addPercentSign = useFormatter(withPercentSign);
  const { pair, type, remaining_amount, requested_amount } = order;
  const isSale = type === OrdersSideEnum.SELL;
  const executedPercentage = calculatedPorcent(remaining_amount, requested_amount);
  return (
    <View style={styles.line}>
      <TextView fontSize="BodyM" fontType="Bold">
        {pair.base}
        <TextView fontSize="BodyM" textColor="neutralLight">{`/${pair.quote}`}</TextView>
      </TextView>
      <View style={[themedStyles.share, isSale ? themedStyles.sale : themedStyles.purchase]}>
        <TextView fontSize="BodyS" fontType="Bold" textColor={isSale ? 'error' : 'successDark'}>
          {addPercentSign(executedPercentage)}
        </TextView>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  small: { width: '100%', gap: Spacing.space8V },
  medium: { flex: 1, justifyContent: 'space-between', gap: Spacing.space8V },
  row: { flexDirection: 'row', alignItems: 'flex-end', justifyContent: 'space-between' },
  orders: { alignItems: 'flex-end', gap: 6 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 8 },
});

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    share: { width: 45, height: 20, alignItems: 'center', justifyContent: 'center', borderRadius: 10 },
    purchase: { backgroundColor: theme.bg.successLight },
    sale: { backgroundColor: theme.bg.errorLighter },
  });
