import { useFocusEffect, useNavigation } from '@react-navigation/native';
import { useQuery } from '@tanstack/react-query';
import { useCallback, useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { change } from '@/api/change';
import { endpoints } from '@/api/endpoints';
import { ApiFailure, getBackendMessage } from '@/api/request/answer';
import { logEvent } from '@/app/shared/analytics';
import { actionEvent } from '@/app/shared/analyticsEvents';
import { useCustomerQueryKey } from '@/app/shared/customerQueryKey';
import { openRoute } from '@/app/shared/navigation';
import { CHANGES_WITH_PAYMENTS, refetchQuery } from '@/app/shared/queryClient';
import { showToast } from '@/app/shared/toast';
import { fetchOrShowFailure, showTradeFailure } from '@/money/market/failures';
import { fetchAllOpenedOrders } from '@/money/market/market';
import { serviceRequest } from '@/money/market/serviceRequest';
import { Interaction, ModuleType } from '../services/homeEvents';

const OrdersEvents = {
  SELECT_MODULE_ZELTOTRADE_ORDERS: 'select_module_zeltotrade_orders',
  SELECT_MODULE_ZELTOTRADE_ORDERS_CANCEL: 'select_module_zeltotrade_orders_cancel',
  SELECT_MODULE_ZELTOTRADE_ORDERS_CANCEL_CONFIRM: 'select_module_zeltotrade_orders_cancel_confirm',
  SELECT_MODULE_ZELTOTRADE_ORDERS_CANCEL_BACK: 'select_module_zeltotrade_orders_cancel_back',
  SELECT_MODULE_ZELTOTRADE_ORDERS_CONTINUE: 'select_module_zeltotrade_orders_continue',
} as const;

const ordersWidgetType = { Small: 'Small', Medium: 'Medium' } as const;
export type OrdersWidgetType = keyof typeof ordersWidgetType;

const MAX_VISIBLE_ORDERS = 3;

const logOrdersEvent = (name: string, params: { orders: number | undefined; size: string }) =>
  logEvent(
    actionEvent(name, {
      ...params,
      interaction: Interaction.BottomSheet,
      module_type: ModuleType.Engagement,
    }),
  );

/** Loads the customer's open orders on the trading market, again at each visit of the home screen. */
export function useOpenedOrders(type: OrdersWidgetType) {
  const { t } = useTranslation();
  const navigation = useNavigation();
  const queryKey = useCustomerQueryKey('openTradeOrders');
  const [isCancelling, setCancelling] = useState(false);
  // Names the orders: back home after a payment, customers would take a general error for its failure.
  const showLoadFailure = (failure: ApiFailure) => {
    const reason = getBackendMessage(failure) ?? t('zeltotrade_widget_orders_error_description');
    showToast(`${t('zeltotrade_widget_orders_first_modal_title')}: ${reason}`);
  };
  const { data, error, isPending, isRefetching, refetch } = useQuery({
    queryKey,
    // A failure isn't shown over another screen, nor in place of what became of a cancellation.
    queryFn: () =>
      navigation.isFocused() && !isCancelling
        ? fetchOrShowFailure(fetchAllOpenedOrders, showLoadFailure)
        : fetchAllOpenedOrders(),
    meta: CHANGES_WITH_PAYMENTS,
  });
  const [sheet, setSheet] = useState<'orders' | 'cancel'>();
  const ordersLength = data?.length;
  // After a lost connection, the last orders stay.
  const isRefused = error instanceof ApiFailure && error.status !== undefined;
  const isError = !data || isRefused;

  useFocusEffect(
    useCallback(() => {
      refetch({ cancelRefetch: false });
    }, [refetch]),
  );
  useEffect(() => {
    const params = { orders: ordersLength, size: type.toLowerCase() };
    logOrdersEvent(OrdersEvents.SELECT_MODULE_ZELTOTRADE_ORDERS, params);
  }, [ordersLength, type]);

  const track = (name: string) => logOrdersEvent(name, { orders: ordersLength, size: type });

  return {
    ordersLength,
    orders: data?.slice(0, MAX_VISIBLE_ORDERS) ?? [],
    isError,
    isLoading: isPending || isCancelling || (isRefetching && isError),
    retry: () => {
      refetch();
    },
    sheet,
    closeSheet: () => setSheet(undefined),
    actionWidget: () => {
      if (ordersLength === 0) openRoute({ name: 'ZeltoTradeOrders' });
      else setSheet('orders');
    },
    showOrders: () => {
      track(OrdersEvents.SELECT_MODULE_ZELTOTRADE_ORDERS_CONTINUE);
      setSheet(undefined);
      openRoute({ name: 'ZeltoTradeOrders' });
    },
    openCancelConfirmation: () => {
      track(OrdersEvents.SELECT_MODULE_ZELTOTRADE_ORDERS_CANCEL);
      setSheet('cancel');
    },
    keepOrders: () => {
      track(OrdersEvents.SELECT_MODULE_ZELTOTRADE_ORDERS_CANCEL_BACK);
      setSheet('orders');
    },
    cancelAll: async () => {
      track(OrdersEvents.SELECT_MODULE_ZELTOTRADE_ORDERS_CANCEL_CONFIRM);
      setCancelling(true);
      const outcome = await change({}, () => serviceRequest<object>('DELETE', endpoints.cancelAllOrders));
      if (outcome.status === 'done') {
        showToast(t('zeltotrade_widget_orders_cancel_all_orders'));
      } else if (outcome.status === 'refused') {
        showTradeFailure(outcome.failure);
      }
      setSheet(outcome.status === 'refused' ? 'orders' : undefined);
      await refetchQuery(queryKey);
      setCancelling(false);
    },
  };
}

export type OpenedOrders = ReturnType<typeof useOpenedOrders>;
