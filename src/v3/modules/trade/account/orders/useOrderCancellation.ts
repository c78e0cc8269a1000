import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { change } from '@/api/change';
import { endpoints } from '@/api/endpoints';
import { refetchQuery } from '@/app/shared/queryClient';
import { showToast } from '@/app/shared/toast';
import { getFailureMessage } from '@/money/market/failures';
import { serviceRequest } from '@/money/market/serviceRequest';
import { getPairOrders } from '@/money/market/tradeActions';
import type { TradeOrder } from '@/store/slices/zeltoTrade';
import type { AppThunk } from '@/store/store';
import { useAppDispatch } from '@/store/useAppDispatch';

/** The query key of the order history. */
export const TRADE_ORDERS = 'tradeOrders';

/** HTTP status with which the market refuses to cancel an order a second time. */
const ALREADY_CANCELLED = 400;

/** Removes a cancelled order from the list of its pair, even if that list can't be loaded again. */
const forgetOrder =
  (id: TradeOrder['id']): AppThunk =>
  (dispatch, getState) =>
    dispatch(getPairOrders(getState().zeltoTrade.pairOrders?.filter((order) => order.id !== id) ?? null));

/**
 * Cancels an order once the customer has confirmed it. `reload` reloads the data that a cancellation changes,
 * even if the market refuses it or the response is lost.
 */
export function useOrderCancellation(reload: () => AppThunk<Promise<unknown>>) {
  const { t } = useTranslation();
  const dispatch = useAppDispatch();
  const [isCancelling, setCancelling] = useState(false);

  /** Resolves to whether the order was cancelled. If not, the customer has already been told why. */
  const cancel = async ({ id }: TradeOrder): Promise<boolean> => {
    setCancelling(true);
    const outcome = await change({ reload }, () =>
      serviceRequest<object>('DELETE', endpoints.deleteOrders, { id }),
    );
    setCancelling(false);
    refetchQuery([TRADE_ORDERS]);
    if (outcome.status === 'refused') {
      const textToast =
        outcome.failure.status === ALREADY_CANCELLED
          ? t('zeltotrade_order_detail_order_already_canceled')
          : getFailureMessage(outcome.failure);
      showToast(textToast);
      dispatch(reload());
    }
    if (outcome.status === 'done') dispatch(forgetOrder(id));
    return outcome.status === 'done';
  };
  return { isCancelling, cancel };
}
