import { promotionConstants } from '../constants/promotionConstants';
import { createSliceReducer } from '../slice';

/** The response to a promotion code. `promotion_type` and `custom_type` select the texts that are shown. */
export interface PromotionResponse {
  code?: string;
  promotion_type?: string;
  custom_type?: string;
  reward_amount_crypto?: string | number;
  reward_currency?: string;
  /** Discount in percent. */
  discount_per?: string | number;
  /** Number of transactions to which the promotion applies. */
  qty_limit_txn?: string | number;
}

interface PromotionState {
  isLoading: boolean;
  error?: string | false;
  /** The code checked last is valid. */
  validated: boolean;
  data: PromotionResponse | null;
  /** What was sent with the last check. */
  stored: { promotion_code?: string };
  /** The last check or redemption succeeded. */
  fetched: boolean;
  process_data: PromotionResponse | null;
  custom_active?: { has_active_promotion?: boolean };
}

const initialState: PromotionState = {
  isLoading: false,
  error: undefined,
  validated: false,
  data: null,
  stored: {},
  fetched: false,
  process_data: null,
  custom_active: undefined,
};

export const promotion = createSliceReducer(initialState, ({ set, setWithPayload, storeDataAs }) => {
  const begin = set({ isLoading: true, error: false });
  const fail = setWithPayload({ isLoading: false, fetched: false }, 'error');

  return {
    [promotionConstants.VALIDATE_PROMOCODE_REQUEST]: (
      state,
      { data }: { data: PromotionState['stored'] },
    ) => ({
      ...state,
      isLoading: true,
      validated: false,
      error: undefined,
      stored: { ...state.stored, ...data },
    }),
    [promotionConstants.VALIDATE_PROMOCODE_SUCCESS]: setWithPayload(
      { isLoading: false, validated: true, error: undefined, fetched: true },
      'data',
    ),
    [promotionConstants.VALIDATE_PROMOCODE_FAILURE]: setWithPayload(
      { isLoading: false, validated: false, fetched: false },
      'error',
    ),
    [promotionConstants.PROCESS_PROMOCODE_REQUEST]: begin,
    [promotionConstants.PROCESS_PROMOCODE_SUCCESS]: storeDataAs('process_data', {
      fetched: true,
      isLoading: false,
    }),
    [promotionConstants.PROCESS_PROMOCODE_FAILURE]: fail,
    [promotionConstants.CUSTOM_PROMOTIONS_ACTIVE_REQUEST]: begin,
    [promotionConstants.CUSTOM_PROMOTIONS_ACTIVE_SUCCESS]: storeDataAs('custom_active', {
      fetched: true,
      isLoading: false,
    }),
    [promotionConstants.CUSTOM_PROMOTIONS_ACTIVE_FAILURE]: fail,
  };
});
