import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { change } from '@/api/change';
import { endpoints } from '@/api/endpoints';
import { storePaymentDetails } from '@/api/pendingPayments';
import { getOrderGateway } from '@/api/unknownOutcome';
import { showPaymentToast } from '@/app/shared/toast';
import { showTradeFailure } from '@/money/market/failures';
import { serviceRequest } from '@/money/market/serviceRequest';
import { discardAndReloadOrders, reloadOrders } from '@/money/market/tradeAccount';
import { useAppDispatch } from '@/store/useAppDispatch';
import type { createOrderBody } from './orderFormModel';

type OrderBody = ReturnType<typeof createOrderBody>;

/** Milliseconds that the market takes until an order shows in the balances and lists. */
const SETTLING = 1_000;

let lastPlacement: Promise<unknown> = Promise.resolve();

/**
 * Resolves once the result of placing the current order has been shown. The market may execute the order
 * earlier, and the message about that has to wait.
 */
export const waitForOrderMessage = (): Promise<unknown> => lastPlacement;

interface PlaceOrderOptions {
  pairCode: string;
  setLoading: (isLoading: boolean) => void;
}

/**
 * Places an order and never sends it twice. If the response is lost, the customer is told, and the orders and
 * balances are reloaded.
 */
export function usePlaceOrder({ pairCode, setLoading }: PlaceOrderOptions) {
  const { t } = useTranslation();
  const dispatch = useAppDispatch();
  const [isPlacing, setPlacing] = useState(false);

  /** Returns whether the order may have been placed. */
  const place = async (body: OrderBody): Promise<boolean> => {
    setPlacing(true);
    setLoading(true);
    const outcome = await change(
      { movesMoney: true, isResponseComplete: true, reloadIfUnknown: () => discardAndReloadOrders(pairCode) },
      async () => {
        const amount = 'amount' in body ? body.amount : body.request_price;
        await storePaymentDetails('ORDER', getOrderGateway(body.type, body.pair), String(amount));
        return serviceRequest<object>('POST', endpoints.createOrder, body);
      },
    );
    if (outcome.status === 'done') {
      await new Promise((resolve) => setTimeout(resolve, SETTLING));
      await dispatch(reloadOrders(pairCode));
      showPaymentToast(t('zeltotrade_confirmation_order_creation_success'));
    } else if (outcome.status === 'refused') {
      showTradeFailure(outcome.failure, showPaymentToast);
    }
    setPlacing(false);
    setLoading(false);
    return outcome.status === 'done' || outcome.status === 'unknown';
  };

  return {
    isPlacing,
    place: (body: OrderBody) => {
      const placed = place(body);
      lastPlacement = placed;
      return placed;
    },
  };
}
