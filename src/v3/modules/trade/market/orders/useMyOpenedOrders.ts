import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useSelector } from 'react-redux';
import { change } from '@/api/change';
import { endpoints } from '@/api/endpoints';
import { pathSegment } from '@/api/pathSegment';
import { createLogoutCheck } from '@/api/userEpoch';
import { openRoute } from '@/app/shared/navigation';
import { showToast } from '@/app/shared/toast';
import { createThrottledLoader } from '@/money/market/createThrottledLoader';
import { showTradeFailure } from '@/money/market/failures';
import { getMyOpenedOrder } from '@/money/market/market';
import { serviceRequest } from '@/money/market/serviceRequest';
import { reloadOrders } from '@/money/market/tradeAccount';
import { getPairOrders, setCurrentOrderZeltoTrade } from '@/money/market/tradeActions';
import { useLiveTopics } from '@/money/market/useLiveTopics';
import { useWebsocketTicket } from '@/money/market/useMarket';
import { WEBSOCKET_TOPICS } from '@/money/market/WebSocketConnect';
import type { RootState } from '@/store/rootReducer';
import type { TradeOrder } from '@/store/slices/zeltoTrade';
import { useAppDispatch } from '@/store/useAppDispatch';
import { SEGMENT_EVENTS_TRADE_CREATE_ORDER as events } from '../../account/orders/orderEvents';
import { trackTrade } from '../../account/tradeAccountEvents';
import { waitForOrderMessage } from '../form/usePlaceOrder';

export type OpenedPairOrders = ReturnType<typeof useMyOpenedOrders>;

/** Loads the customer's open orders of a pair, with live updates, and can cancel all of them at once. */
export function useMyOpenedOrders(pairCode: string, setLoadingOrders: (isLoading: boolean) => void) {
  const { t } = useTranslation();
  const dispatch = useAppDispatch();
  const isFocused = useIsFocused();
  const opened = useSelector(({ zeltoTrade }: RootState) => zeltoTrade.pairOrders);
  const { socketTicket } = useWebsocketTicket();
  const [loadThrottled] = useState(createThrottledLoader);
  const [isCancelAllOpen, setCancelAllOpen] = useState(false);
  // The last request for the orders of a pair. It is settled once it has succeeded or failed.
  const [request, setRequest] = useState({ pairCode, isSettled: false });
  const isSettled = request.pairCode === pairCode && request.isSettled;

  const load = async () => {
    setRequest({ pairCode, isSettled: false });
    await dispatch(getMyOpenedOrder(pairCode));
    // The customer may have switched to another pair, which waits for its own response.
    setRequest((last) => (last.pairCode === pairCode ? { pairCode, isSettled: true } : last));
  };
  const loadOnFocus = useEffectEvent(() => {
    load();
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: another pair has other orders
  useEffect(() => {
    if (isFocused) loadOnFocus();
  }, [isFocused, pairCode]);

  const announceExecutedOrder = async (isSale: boolean) => {
    const textToast = t(
      isSale ? 'zeltotrade_opened_sell_orders_executed' : 'zeltotrade_opened_buy_orders_executed',
    );
    const hasLoggedOut = createLogoutCheck();
    await waitForOrderMessage();
    if (!hasLoggedOut()) showToast(textToast);
  };
  useLiveTopics({
    topics: socketTicket ? [WEBSOCKET_TOPICS.ORDERS] : [],
    ticket: socketTicket,
    onMessage: ({ body }) => {
      if (body?.status === 'executed_completely') announceExecutedOrder(body.side === 'sell');
      // The orders also change when one of them is executed only in part.
      if (body) loadThrottled(() => dispatch(reloadOrders(pairCode)));
    },
    onReconnect: () => dispatch(reloadOrders(pairCode)),
  });

  return {
    opened: opened ?? [],
    isLoading: !opened && !isSettled,
    isError: !opened && isSettled,
    retry: load,
    open: (order: TradeOrder) => {
      dispatch(setCurrentOrderZeltoTrade(order));
      openRoute({ name: 'ZeltoTradeOrdersDetail' });
    },

    isCancelAllOpen,
    openCancelAll: () => {
      trackTrade(events.SELECT_ZELTOTRADE_ORDERS_CANCEL_ALL);
      setCancelAllOpen(true);
    },
    closeCancelAll: () => setCancelAllOpen(false),
    onCancelAllBack: () => {
      trackTrade(events.SELECT_ZELTOTRADE_ORDERS_CANCEL_ALL_BACK);
      setCancelAllOpen(false);
    },
    onCancelAll: async () => {
      setCancelAllOpen(false);
      setLoadingOrders(true);
      trackTrade(events.SELECT_ZELTOTRADE_ORDERS_CANCEL_ALL_CONTINUE);
      const reload = () => reloadOrders(pairCode);
      const outcome = await change({ isResponseComplete: true, reload }, () =>
        serviceRequest<object>('DELETE', endpoints.cancelAllPairOrders(pathSegment(pairCode, 'text'))),
      );
      if (outcome.status === 'refused') showTradeFailure(outcome.failure);
      if (outcome.status === 'done') dispatch(getPairOrders([]));
      if (outcome.status !== 'unknown') await dispatch(reload());
      setLoadingOrders(false);
    },
  };
}
