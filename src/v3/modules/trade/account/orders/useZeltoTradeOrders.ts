import { useInfiniteQuery, useQueryClient } from '@tanstack/react-query';
import { refetchFromFirstPage, useNextPage } from '@zelto/norvela';
import { useState } from 'react';
import { useSelector } from 'react-redux';
import { QXBaseApiV2Url } from '@/api/endpoints';
import { navigationService } from '@/app/shared/navigation';
import { CHANGES_WITH_PAYMENTS } from '@/app/shared/queryClient';
import { read } from '@/money/market/market';
import { setCurrentOrderZeltoTrade } from '@/money/market/tradeActions';
import type { RootState } from '@/store/rootReducer';
import type { TradeOrder } from '@/store/slices/zeltoTrade';
import { useAppDispatch } from '@/store/useAppDispatch';
import { trackTrade } from '../tradeAccountEvents';
import { SEGMENT_EVENTS_ORDERS } from './orderEvents';
import { createOrdersQuery, joinPages, type OrderFilters } from './ordersModel';
import { TRADE_ORDERS } from './useOrderCancellation';

interface OrdersPage {
  orders: TradeOrder[];
  pagination: { current_page: number; total_pages: number };
}

export const fetchOrders = (page: number, filters: OrderFilters): Promise<OrdersPage> =>
  read(`${QXBaseApiV2Url}/market/my_orders/list${createOrdersQuery(page, filters)}`);

/** Loads the customer's orders page by page, with the filters of the trading slice. */
export function useZeltoTradeOrders() {
  const dispatch = useAppDispatch();
  const statuses = useSelector(({ zeltoTrade }: RootState) => zeltoTrade.myOrderStatusFilter);
  const side = useSelector(({ zeltoTrade }: RootState) => zeltoTrade.myOrderType);
  const period = useSelector(({ zeltoTrade }: RootState) => zeltoTrade.myOrdersPeriodFilter);
  const pair = useSelector(({ zeltoTrade }: RootState) => zeltoTrade.filterPair);
  const [refreshing, setRefreshing] = useState(false);

  const queryClient = useQueryClient();
  const queryKey = [TRADE_ORDERS, statuses, side.code, period, pair?.code];
  const query = useInfiniteQuery({
    queryKey,
    queryFn: ({ pageParam }) => fetchOrders(pageParam, { statuses, side, period, pair }),
    initialPageParam: 1,
    getNextPageParam: ({ pagination: { current_page, total_pages } }) =>
      current_page < total_pages ? current_page + 1 : undefined,
    // When the customer returns from an order's screen, the list must show the order's current state.
    staleTime: 0,
    meta: CHANGES_WITH_PAYMENTS,
    gcTime: 0,
  });

  const orders = joinPages(query.data?.pages ?? []);
  const nextPage = useNextPage(query, orders.length === 0);
  return {
    data: orders,
    isLoading: query.isPending,
    /**
     * Whether loading failed and there are no orders to show. This includes an empty list from an earlier
     * response, because there may be orders by now.
     */
    isError: query.isError && orders.length === 0,
    nextPage,
    retry: () => {
      query.refetch();
    },
    refreshing,
    onRefresh: async () => {
      setRefreshing(true);
      await refetchFromFirstPage(queryClient, queryKey);
      setRefreshing(false);
    },
    handleOnPress: (order: TradeOrder) => {
      const { id, type, status } = order;
      trackTrade(SEGMENT_EVENTS_ORDERS.SELECT_ZELTOTRADE_ORDERS, {
        order_id_selected: id,
        order_type: type,
        order_status: status,
      });
      dispatch(setCurrentOrderZeltoTrade(order));
      navigationService.navigate('ZeltoTradeOrdersDetail');
    },
  };
}
