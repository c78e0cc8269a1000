import {
  Card,
  NorvelaButton,
  NorvelaSvg,
  Spacing,
  type Theme,
  useTheme,
  useThemeAwareObject,
} from '@zelto/norvela';
import { memo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Pressable, StyleSheet, View } from 'react-native';
import { reloadOrders } from '@/money/market/tradeAccount';
import type { TradeOrder } from '@/store/slices/zeltoTrade';
import { trackTrade } from '../tradeAccountEvents';
import { CancelOrderModal } from './CancelOrderModal';
import { DescriptionRow } from './DescriptionRow';
import { SEGMENT_EVENTS_TRADE_CREATE_ORDER } from './orderEvents';
import { formatExecutedPercentage, isBuyOrder, typeTitleKeys } from './orderTexts';
import { SideBadge } from './SideBadge';
import { useOrderAmounts } from './useOrderAmounts';
import { useOrderCancellation } from './useOrderCancellation';

interface CardOrderProps {
  order: TradeOrder;
  handleOnPress: (order: TradeOrder) => void;
  /** Whether the card is in the order history. Elsewhere it has a button that cancels its order. */
  isOrderScreen?: boolean;
  /** The card's position in the list, from 1 on. It changes when another order ends and disappears. */
  position?: number;
  /** Called with true when a cancellation starts, and with false when it has ended. */
  setLoadingOrders?: (isLoading: boolean) => void;
}

/** Card with the main data of an order. */
export const CardOrder = memo(function CardOrder({
  order,
  handleOnPress,
  isOrderScreen = true,
  position,
  setLoadingOrders,
}: CardOrderProps) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  const isBuy = isBuyOrder(order);
  const { formatBaseAmount, formatPrice } = useOrderAmounts(order);
  const side = t(isBuy ? 'zeltotrade_order_type_buy' : 'zeltotrade_order_type_sell');
  return (
    <Card disabledOnPress style={styles.card} testID={`order-${order.id}`}>
      <Pressable
        role="button"
        onPress={() => handleOnPress(order)}
        style={({ pressed }) => [styles.body, pressed && styles.pressed]}
      >
        <View style={styles.head}>
          <SideBadge isBuy={isBuy} text={side} />
          {isOrderScreen && (
            <NorvelaSvg
              name="ChevronRight"
              width={10}
              height={10}
              color={{ fill: theme.textColor.neutralLight }}
            />
          )}
        </View>
        <DescriptionRow title={t('zeltotrade_type_order')} description={t(typeTitleKeys[order.subtype])} />
        <DescriptionRow
          title={t('zeltotrade_orders_unit_price')}
          description={formatPrice(order.unit_price)}
        />
        <DescriptionRow
          title={t('zeltotrade_orders_quantity')}
          description={formatBaseAmount(order.requested_amount)}
        />
        <DescriptionRow
          isOperation
          isBuy={isBuy}
          title={t('zeltotrade_orders_executed_quantity')}
          description={formatExecutedPercentage(order)}
        />
      </Pressable>
      {/* Comes after its order, so that screen readers don't assign the button to the order above. */}
      {!isOrderScreen && (
        <View style={styles.cancel}>
          <CancelButton order={order} position={position} setLoadingOrders={setLoadingOrders} />
        </View>
      )}
    </Card>
  );
});

function CancelButton({
  order,
  position,
  setLoadingOrders,
}: Pick<CardOrderProps, 'order' | 'position' | 'setLoadingOrders'>) {
  const { t } = useTranslation();
  const [isModalOpen, setModalOpen] = useState(false);
  const { isCancelling, cancel } = useOrderCancellation(() => reloadOrders(order.pair.code));

  const trackOrderEvent = (name: string) =>
    trackTrade(name, {
      order_id_selected: order.code,
      order_type: isBuyOrder(order) ? 'buy' : 'sell',
      order_status: order.status,
      pair_selected: order.pair.code,
    });
  const handleConfirm = async () => {
    setLoadingOrders?.(true);
    trackOrderEvent(SEGMENT_EVENTS_TRADE_CREATE_ORDER.SELECT_ZELTOTRADE_ORDERS_CANCEL_CONTINUE);
    await cancel(order);
    setLoadingOrders?.(false);
  };

  return (
    <>
      <NorvelaButton
        buttonType="TEXT_LINK"
        buttonSize="SMALL"
        text={t('cancel')}
        testID={`cancel-order-${order.id}`}
        disabled={isCancelling}
        // Ignores a press right after the card has moved: it may have been meant for another order.
        terms={position}
        onPress={() => {
          trackOrderEvent(SEGMENT_EVENTS_TRADE_CREATE_ORDER.SELECT_ZELTOTRADE_ORDERS_CANCEL);
          setModalOpen(true);
        }}
      />
      <CancelOrderModal
        testID="cancel-order-test-id"
        isVisible={isModalOpen}
        onClose={() => setModalOpen(false)}
        onBack={() => trackOrderEvent(SEGMENT_EVENTS_TRADE_CREATE_ORDER.SELECT_ZELTOTRADE_ORDERS_CANCEL_BACK)}
        onConfirm={handleConfirm}
      />
    </>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    card: { padding: 0, marginBottom: Spacing.space12V, backgroundColor: theme.bg.neutralLightest },
    body: { padding: Spacing.space16H, gap: Spacing.space4V, borderRadius: 12 },
    pressed: { opacity: 0.6 },
    head: {
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'space-between',
      marginBottom: Spacing.space8V,
    },
    /** Placed on top of the card instead of inside its pressable area, because both are buttons. */
    cancel: { position: 'absolute', top: Spacing.space12V, right: Spacing.space12H, zIndex: 1 },
  });
