import { useFocusEffect } from '@react-navigation/native';
import { useQuery } from '@tanstack/react-query';
import { useCallback, useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { change } from '@/api/change';
import { endpoints } from '@/api/endpoints';
import { logEvent } from '@/app/shared/analytics';
import { actionEvent } from '@/app/shared/analyticsEvents';
import { useCustomerQueryKey } from '@/app/shared/customerQueryKey';
import { openRoute } from '@/app/shared/navigation';
import { CHANGES_WITH_PAYMENTS, refetchQuery } from '@/app/shared/queryClient';
import { showToast } from '@/app/shared/toast';
import { showTradeFailure } from '@/money/market/failures';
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

/** Loads the customer's open orders on the trading market, again at each visit of the home screen. */
export function useOpenedOrders(type: OrdersWidgetType) {
  const { t } = useTranslation();
  const queryKey = useCustomerQueryKey('openTradeOrders');
  const { data, isPending, isRefetching, refetch } = useQuery({
    queryKey,
    queryFn: fetchAllOpenedOrders,
    meta: CHANGES_WITH_PAYMENTS,
  });
  useFocusEffect(
    useCallback(() => {
      refetch({ cancelRefetch: false });
    }, [refetch]),
  );
  const [sheet, setSheet] = useState<'orders' | 'cancel'>();
  const [isCancelling, setCancelling] = useState(false);

  const ordersLength = data?.length;
  const track = (name: string, size: string = type) =>
    logEvent(
      actionEvent(name, {
        orders: ordersLength,
        size,
        interaction: Interaction.BottomSheet,
        module_type: ModuleType.Engagement,
      }),
    );
  useEffect(() => {
    logEvent(
      actionEvent(OrdersEvents.SELECT_MODULE_ZELTOTRADE_ORDERS, {
        orders: ordersLength,
        size: type.toLowerCase(),
        interaction: Interaction.BottomSheet,
        module_type: ModuleType.Engagement,
      }),
    );
  }, [ordersLength, type]);

  return {
    ordersLength,
    /** As many as the widget has room for. */
    orders: data?.slice(0, 3) ?? [],
    isError: !data,
    isLoading: isPending || isCancelling || (isRefetching && !data),
    retry: () => {
      refetch();
    },
    sheet,
    closeSheet: () => setSheet(undefined),
    actionWidget: () => (ordersLength === 0 ? openRoute({ name: 'ZeltoTradeOrders' }) : setSheet('orders')),
    showOrders: () => {
      track(OrdersEvents.SELECT_MODULE_ZELTOTRADE_ORDERS_CONTINUE);
      setSheet(undefined);
      openRoute({ name: 'ZeltoTradeOrders' });
    },
    askCancelAll: () => {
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
        const textToast = t('zeltotrade_widget_orders_cancel_all_orders');
        showToast(textToast);
      } else if (outcome.status === 'refused') showTradeFailure(outcome.failure);
      setSheet(outcome.status === 'refused' ? 'orders' : undefined);
      await refetchQuery(queryKey);
      setCancelling(false);
    },
  };
}

export type OpenedOrders = ReturnType<typeof useOpenedOrders>;
