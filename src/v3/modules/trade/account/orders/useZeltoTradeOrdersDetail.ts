import { useNavigation } from '@react-navigation/native';
import { useEffect, useEffectEvent, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useSelector } from 'react-redux';
import { showToast } from '@/app/shared/toast';
import { createThrottledLoader } from '@/money/market/createThrottledLoader';
import { type BackgroundOption, getOrderList } from '@/money/market/market';
import { tradeAccountResource } from '@/money/market/tradeAccount';
import { getOrdersZeltoTrade, setCurrentOrderZeltoTrade } from '@/money/market/tradeActions';
import { useLiveTopics } from '@/money/market/useLiveTopics';
import { useWebsocketTicket } from '@/money/market/useMarket';
import { WEBSOCKET_TOPICS } from '@/money/market/WebSocketConnect';
import { reloadChanged } from '@/money/resources/refresh';
import { OrdersStatusEnum } from '@/store/constants/tradeOrders';
import type { RootState } from '@/store/rootReducer';
import type { TradeOrder } from '@/store/slices/zeltoTrade';
import type { AppThunk } from '@/store/store';
import { useAppDispatch } from '@/store/useAppDispatch';
import { trackTrade, trackTradeView } from '../tradeAccountEvents';
import { SEGMENT_EVENTS_ORDERS_DETAIL } from './orderEvents';
import { noFilters } from './ordersModel';
import { useOrderCancellation } from './useOrderCancellation';
import { fetchOrders } from './useZeltoTradeOrders';

/**
 * Reloads the latest orders and updates the order on the screen. If that order is too old to be among them,
 * it is searched for among the orders of its pair.
 */
const reloadOrder =
  (options?: BackgroundOption): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    await dispatch(getOrderList(options));
    const { currentOrder, orders } = getState().zeltoTrade;
    if (!currentOrder) return;

    const findCurrentOrder = (candidates: readonly TradeOrder[]) =>
      candidates.find(({ code }) => code === currentOrder.code);
    const fetchPairOrders = async () => {
      const filters = { ...noFilters, pair: currentOrder.pair };
      const page = await fetchOrders(1, filters).catch(() => undefined);
      return page?.orders ?? [];
    };
    const updatedOrder = findCurrentOrder(orders) ?? findCurrentOrder(await fetchPairOrders());

    // The customer may have opened another order meanwhile.
    if (updatedOrder && getState().zeltoTrade.currentOrder?.code === updatedOrder.code)
      dispatch(setCurrentOrderZeltoTrade(updatedOrder));
  };

const reloadOrderAndBalances = (): AppThunk<Promise<unknown>> => (dispatch) =>
  Promise.all([dispatch(reloadOrder({ isBackground: true })), reloadChanged(tradeAccountResource)]);

/** Keeps the order on the screen up to date, and cancels it. */
export function useZeltoTradeOrdersDetail(order: TradeOrder) {
  const { t } = useTranslation();
  const dispatch = useAppDispatch();
  const navigation = useNavigation();
  const recentOrders = useSelector(({ zeltoTrade }: RootState) => zeltoTrade.orders);
  const [isCancelModalOpen, setCancelModalOpen] = useState(false);
  const [refreshing, setRefreshing] = useState(false);
  const { isCancelling, cancel } = useOrderCancellation(reloadOrderAndBalances);
  const { socketTicket } = useWebsocketTicket();
  const [loadThrottled] = useState(createThrottledLoader);
  const { id, type, status } = order;

  const reloadInBackground = () => loadThrottled(() => dispatch(reloadOrder({ isBackground: true })));
  useLiveTopics({
    topics: socketTicket ? [WEBSOCKET_TOPICS.ORDERS] : [],
    ticket: socketTicket,
    onMessage: ({ body }) => {
      if (body?.id === id) reloadInBackground();
    },
    onReconnect: reloadInBackground,
  });
  // The order may be outdated when it is opened, and the live feed doesn't repeat earlier changes.
  const loadMissedChanges = useEffectEvent(reloadInBackground);
  useEffect(() => {
    if (socketTicket) loadMissedChanges();
  }, [socketTicket]);

  useEffect(() => {
    const { VIEW_ZELTOTRADE_ORDERS_DETAIL } = SEGMENT_EVENTS_ORDERS_DETAIL;
    trackTradeView(VIEW_ZELTOTRADE_ORDERS_DETAIL, { order_id_selected: id, order_type: type });
  }, [id, type]);

  return {
    isCancelModalOpen,
    isCancelling,
    refreshing,
    onRefresh: async () => {
      setRefreshing(true);
      await dispatch(reloadOrder());
      setRefreshing(false);
    },
    cancelOrderButtonOnPress: () => {
      const { SELECT_ZELTOTRADE_CANCEL_ORDER_CONTINUE } = SEGMENT_EVENTS_ORDERS_DETAIL;
      trackTrade(SELECT_ZELTOTRADE_CANCEL_ORDER_CONTINUE, { order_id_selected: id, order_type: type });
      setCancelModalOpen(true);
    },
    onCloseModal: () => setCancelModalOpen(false),
    cancelOrderSkipButtonOnPress: () => {
      const { SELECT_ZELTOTRADE_CANCEL_ORDER_CONFIRM_CONTINUE_SKIP } = SEGMENT_EVENTS_ORDERS_DETAIL;
      trackTrade(SELECT_ZELTOTRADE_CANCEL_ORDER_CONFIRM_CONTINUE_SKIP, { order_id_selected: id });
    },
    deleteOrder: async () => {
      const { SELECT_ZELTOTRADE_CANCEL_ORDER_CONFIRM_CONTINUE } = SEGMENT_EVENTS_ORDERS_DETAIL;
      trackTrade(SELECT_ZELTOTRADE_CANCEL_ORDER_CONFIRM_CONTINUE, { order_id_selected: id });
      const isCancelled = await cancel(order);
      if (!isCancelled) return;
      if (status === OrdersStatusEnum.OPENED)
        dispatch(getOrdersZeltoTrade(recentOrders.filter((recentOrder) => recentOrder.id !== id)));
      showToast(t('zeltotrade_order_detail_cancel_order_success'));
      // If the customer has already left this screen, they stay where they are.
      if (navigation.isFocused()) navigation.goBack();
    },
  };
}
