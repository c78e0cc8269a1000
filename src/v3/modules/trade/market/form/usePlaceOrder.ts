import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useDispatch } from 'react-redux';
import { change } from '@/api/change';
import { orderWay } from '@/api/doubt';
import { endpoints } from '@/api/endpoints';
import { willShowAs } from '@/api/underWay';
import { toastOfMoney } from '@/app/shared/toast';
import { tellFailure } from '@/money/market/failures';
import { serviceRequest } from '@/money/market/serviceRequest';
import { readOrdersAgain, readOrdersInDoubt } from '@/money/market/tradeAccount';
import type { AppDispatch } from '@/store/store';
import type { orderBody } from './orderFormModel';

type OrderBody = ReturnType<typeof orderBody>;

/** Milliseconds that the market takes until an order shows in the balances and lists. */
const SETTLING = 1_000;

let told: Promise<unknown> = Promise.resolve();
/**
 * Resolves once the customer has been told the result of placing the current order. The market may execute
 * the order earlier, and the message about that has to wait.
 */
export const whenOrderIsTold = (): Promise<unknown> => told;

interface PlaceOrderOptions {
  pairCode: string;
  setLoading: (isLoading: boolean) => void;
}

/** Places an order once. A lost response is reported, and the orders and balances are reloaded. */
export function usePlaceOrder({ pairCode, setLoading }: PlaceOrderOptions) {
  const { t } = useTranslation();
  const dispatch = useDispatch<AppDispatch>();
  const [isPlacing, setPlacing] = useState(false);

  /** Returns whether the order may have been placed. */
  const place = async (body: OrderBody): Promise<boolean> => {
    setPlacing(true);
    setLoading(true);
    const outcome = await change(
      { movesMoney: true, answerTellsAll: true, readInDoubt: () => readOrdersInDoubt(pairCode) },
      async () => {
        const amount = 'amount' in body ? body.amount : body.request_price;
        await willShowAs('ORDER', orderWay(body.type, body.pair), String(amount));
        return serviceRequest<object>('POST', endpoints.createOrder, body);
      },
    );
    if (outcome.ended === 'done') {
      await new Promise((resolve) => setTimeout(resolve, SETTLING));
      await dispatch(readOrdersAgain(pairCode));
      toastOfMoney(t('zeltotrade_confirmation_order_creation_success'));
    } else if (outcome.ended === 'refused') {
      tellFailure(outcome.failure, toastOfMoney);
    }
    setPlacing(false);
    setLoading(false);
    return outcome.ended === 'done' || outcome.ended === 'unknown';
  };
  return {
    isPlacing,
    place: (body: OrderBody) => {
      const placed = place(body);
      told = placed;
      return placed;
    },
  };
}
