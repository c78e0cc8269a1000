import { useNavigation } from '@react-navigation/native';
import { useEffect, useEffectEvent, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useDispatch, useSelector } from 'react-redux';
import { showToast } from '@/app/shared/toast';
import { createThrottledLoader } from '@/money/market/createThrottledLoader';
import { getOrderList, type Telling } from '@/money/market/market';
import { tradeAccountResource } from '@/money/market/tradeAccount';
import { getOrdersZeltoTrade, setCurrentOrderZeltoTrade } from '@/money/market/tradeActions';
import { useLiveTopics } from '@/money/market/useLiveTopics';
import { useWebsocketTicket } from '@/money/market/useMarket';
import { WEBSOCKET_TOPICS } from '@/money/market/WebSocketConnect';
import { reloadChanged } from '@/money/resources/refresh';
import { OrdersStatusEnum } from '@/store/constants/tradeOrders';
import type { RootState } from '@/store/rootReducer';
import type { TradeOrder } from '@/store/slices/zeltoTrade';
import type { AppDispatch, AppThunk } from '@/store/store';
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
  (telling?: Telling): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    await dispatch(getOrderList(telling));
    const { currentOrder, orders } = getState().zeltoTrade;
    if (!currentOrder) return;
    const find = (among: readonly TradeOrder[]) => among.find(({ code }) => code === currentOrder.code);
    const search = () => fetchOrders(1, { ...noFilters, pair: currentOrder.pair });
    const fresh = find(orders) ?? find((await search().catch(() => undefined))?.orders ?? []);
    // The customer may have opened another order meanwhile.
    if (fresh && getState().zeltoTrade.currentOrder?.code === fresh.code)
      dispatch(setCurrentOrderZeltoTrade(fresh));
  };

const reloadOrderAndBalances = (): AppThunk<Promise<unknown>> => (dispatch) =>
  Promise.all([dispatch(reloadOrder({ isBackground: true })), reloadChanged(tradeAccountResource)]);

/** Keeps the order on the screen up to date, and cancels it. */
export function useZeltoTradeOrdersDetail(order: TradeOrder) {
  const { t } = useTranslation();
  const dispatch = useDispatch<AppDispatch>();
  const navigation = useNavigation();
  const recent = useSelector(({ zeltoTrade }: RootState) => zeltoTrade.orders);
  const [isAsked, setAsked] = useState(false);
  const [refreshing, setRefreshing] = useState(false);
  const { isCancelling, cancel } = useOrderCancellation(reloadOrderAndBalances);
  const { socketTicket } = useWebsocketTicket();
  const [readSoon] = useState(createThrottledLoader);
  const { id, type, status } = order;
  const follow = () => readSoon(() => dispatch(reloadOrder({ isBackground: true })));
  useLiveTopics({
    topics: socketTicket ? [WEBSOCKET_TOPICS.ORDERS] : [],
    ticket: socketTicket,
    onMessage: ({ body }) => {
      if (body?.id === id) follow();
    },
    onReconnect: follow,
  });
  // The order may be outdated when it is opened, and the live feed doesn't repeat earlier changes.
  const catchUp = useEffectEvent(follow);
  useEffect(() => {
    if (socketTicket) catchUp();
  }, [socketTicket]);

  useEffect(() => {
    const { VIEW_ZELTOTRADE_ORDERS_DETAIL } = SEGMENT_EVENTS_ORDERS_DETAIL;
    trackTradeView(VIEW_ZELTOTRADE_ORDERS_DETAIL, { order_id_selected: id, order_type: type });
  }, [id, type]);

  return {
    isAsked,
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
      setAsked(true);
    },
    onCloseModal: () => setAsked(false),
    cancelOrderSkipButtonOnPress: () => {
      const { SELECT_ZELTOTRADE_CANCEL_ORDER_CONFIRM_CONTINUE_SKIP } = SEGMENT_EVENTS_ORDERS_DETAIL;
      trackTrade(SELECT_ZELTOTRADE_CANCEL_ORDER_CONFIRM_CONTINUE_SKIP, { order_id_selected: id });
    },
    deleteOrder: async () => {
      const { SELECT_ZELTOTRADE_CANCEL_ORDER_CONFIRM_CONTINUE } = SEGMENT_EVENTS_ORDERS_DETAIL;
      trackTrade(SELECT_ZELTOTRADE_CANCEL_ORDER_CONFIRM_CONTINUE, { order_id_selected: id });
      if (!(await cancel(order))) return;
      if (status === OrdersStatusEnum.OPENED)
        dispatch(getOrdersZeltoTrade(recent.filter((other) => other.id !== id)));
      showToast(t('zeltotrade_order_detail_cancel_order_success'));
      // If the customer has already left this screen, they stay where they are.
      if (navigation.isFocused()) navigation.goBack();
    },
  };
}
