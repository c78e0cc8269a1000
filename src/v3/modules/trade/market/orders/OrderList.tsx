import { NorvelaSegmentedButton, Spacing } from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import type { PairSummary } from '@/store/slices/zeltoTrade';
import { SEGMENT_EVENTS_TRADE_CREATE_ORDER as events } from '../../account/orders/orderEvents';
import { trackTrade } from '../../account/tradeAccountEvents';
import { ExecutedOrdersList } from './ExecutedOrdersList';
import { MyOpenedOrders } from './MyOpenedOrders';
import { useMyOpenedOrders } from './useMyOpenedOrders';

interface OrderListProps {
  currentPair: PairSummary;
  loading: boolean;
}

/** Tabs with the customer's open and executed orders of the pair. */
export function OrderList({ currentPair, loading }: OrderListProps) {
  const { t } = useTranslation();
  const [isExecutedSelected, setExecutedSelected] = useState(false);
  const [loadingOrders, setLoadingOrders] = useState(false);
  // This hook runs on both tabs, because it announces executed orders and reloads the balances.
  const orders = useMyOpenedOrders(currentPair.pair.code, setLoadingOrders);

  return (
    <View style={styles.list}>
      <NorvelaSegmentedButton
        size="Large"
        testID="orders-tabs"
        data={[
          {
            title: t('opened_orders'),
            onFocus: !isExecutedSelected,
            onPress: () => {
              trackTrade(events.SELECT_ZELTOTRADE_OPEN_ORDERS);
              setExecutedSelected(false);
            },
          },
          {
            title: t('executed'),
            onFocus: isExecutedSelected,
            onPress: () => {
              trackTrade(events.SELECT_ZELTOTRADE_CLOSE_ORDERS);
              setExecutedSelected(true);
            },
          },
        ]}
      />
      {isExecutedSelected ? (
        <ExecutedOrdersList currentPair={currentPair} />
      ) : (
        <MyOpenedOrders
          orders={orders}
          isLoading={loading || loadingOrders}
          setLoadingOrders={setLoadingOrders}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({ list: { gap: Spacing.space12V, marginTop: Spacing.space24V } });
