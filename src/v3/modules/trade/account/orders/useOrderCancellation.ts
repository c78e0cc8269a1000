import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useDispatch } from 'react-redux';
import { change } from '@/api/change';
import { endpoints } from '@/api/endpoints';
import { readChanged } from '@/app/shared/queryClient';
import { showToast } from '@/app/shared/toast';
import { failureTextOf } from '@/money/market/failures';
import { serviceRequest } from '@/money/market/serviceRequest';
import { getPairOrders } from '@/money/market/tradeActions';
import type { TradeOrder } from '@/store/slices/zeltoTrade';
import type { AppDispatch, AppThunk } from '@/store/store';

/** The query key of the order history. */
export const TRADE_ORDERS = 'tradeOrders';

const ALREADY_CANCELLED = 400;

/** Removes a cancelled order from the list of its pair, even if that list can't be loaded again. */
const forgetOrder =
  (id: TradeOrder['id']): AppThunk =>
  (dispatch, getState) =>
    dispatch(getPairOrders(getState().zeltoTrade.pairOrders?.filter((order) => order.id !== id) ?? null));

/**
 * Cancels an order once the customer has confirmed it. `readAgain` loads what the cancellation changes. It
 * also runs if the market refuses or the response is lost.
 */
export function useOrderCancellation(readAgain: () => AppThunk<Promise<unknown>>) {
  const { t } = useTranslation();
  const dispatch = useDispatch<AppDispatch>();
  const [isCancelling, setCancelling] = useState(false);

  /** Resolves to whether the order was cancelled. If not, the customer has already been told why. */
  const cancel = async ({ id }: TradeOrder): Promise<boolean> => {
    setCancelling(true);
    const outcome = await change({ readAgain }, () =>
      serviceRequest<object>('DELETE', endpoints.deleteOrders, { id }),
    );
    setCancelling(false);
    readChanged([TRADE_ORDERS]);
    if (outcome.ended === 'refused') {
      const isOver = outcome.failure.status === ALREADY_CANCELLED;
      const textToast = isOver
        ? t('zeltotrade_order_detail_order_already_canceled')
        : failureTextOf(outcome.failure);
      showToast(textToast);
      dispatch(readAgain());
    }
    if (outcome.ended === 'done') dispatch(forgetOrder(id));
    return outcome.ended === 'done';
  };
  return { isCancelling, cancel };
}
