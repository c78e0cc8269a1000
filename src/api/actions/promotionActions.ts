import { i18n } from '@/i18n/i18n';
import { promotionConstants } from '@/store/constants/promotionConstants';
import type { PromotionResponse } from '@/store/slices/promotion';
import { endpoints } from '../endpoints';
import { trackEvent } from '../host';
import { load } from '../load';
import { type ApiFailure, getFirstMessage } from '../request/answer';
import { paymentChange } from './transactionsActions';

/** Returns only the back end's `detail`: its other texts aren't meant for customers. */
const getDetail = ({ data }: ApiFailure) => getFirstMessage(data.detail) || undefined;

/**
 * Checks a promotion code before the customer has an account. The screen shows the same message for every
 * failure.
 */
export const validatePromoCode = (promotion_code: string) =>
  load({
    request: { type: promotionConstants.VALIDATE_PROMOCODE_REQUEST, payload: { data: { promotion_code } } },
    send: (api) => api.post<PromotionResponse>(endpoints.validatePromotionsUrl, { promotion_code }),
    success: promotionConstants.VALIDATE_PROMOCODE_SUCCESS,
    failure: () => ({
      type: promotionConstants.VALIDATE_PROMOCODE_FAILURE,
      payload: { error: i18n.t('promo_code_invalid') },
    }),
  });

export const processPromoCode = (promotion_code: string) =>
  load({
    request: promotionConstants.PROCESS_PROMOCODE_REQUEST,
    send: (api) => api.post<PromotionResponse>(endpoints.promotionsUrl, { promotion_code }),
    success: ({ data }, { user }) => {
      trackEvent((events) => events.promotionSettingsEvent(user.data?.email, promotion_code));
      return { type: promotionConstants.PROCESS_PROMOCODE_SUCCESS, payload: { data } };
    },
    failure: (failure) => ({
      type: promotionConstants.PROCESS_PROMOCODE_FAILURE,
      payload: { error: getDetail(failure) },
    }),
    skipIf: ({ promotion }) => promotion.isLoading,
    // A promotion code may add coins to the balance, so the balances are reloaded.
    changes: { ...paymentChange, isIdempotent: true },
  });

export const getCustomPromotionsActive = () =>
  load({
    request: promotionConstants.CUSTOM_PROMOTIONS_ACTIVE_REQUEST,
    send: (api) => api.get<{ has_active_promotion?: boolean }>(endpoints.promotionsCustomActiveUrl),
    success: promotionConstants.CUSTOM_PROMOTIONS_ACTIVE_SUCCESS,
    failure: (failure) => ({
      type: promotionConstants.CUSTOM_PROMOTIONS_ACTIVE_FAILURE,
      payload: { error: getDetail(failure) },
    }),
  });
