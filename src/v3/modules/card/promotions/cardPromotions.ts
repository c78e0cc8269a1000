import { endpoints } from '@/api/endpoints';
import { toNumberFields } from '@/api/figures';
import { attempt } from '@/api/outcome';
import { UnusableResponse } from '@/api/request/answer';
import { createApi } from '@/api/request/createApi';
import { formatIsoDate } from '@/lib/core/dates';
import { getCustomerCountry } from '@/money/card/getCustomerCountry';
import { errorMonitoring } from '@/platform/errorMonitoring';
import { settings } from '@/settings';
import { PromotionsConstants } from '@/store/constants/cardConstants';
import type { AppAction } from '@/store/slice';
import type { CardPromotion } from '@/store/slices/card';
import type { AppThunk } from '@/store/store';

interface PromotionError {
  detail?: string;
  code?: string;
}

type PromotionsResult = { ok: true; data: CardPromotion[] } | { ok: false; error: PromotionError };

/** Returns the first error of a response. The promotions service sends its errors as a list. */
function getFirstError({ detail }: { detail?: unknown }): PromotionError {
  const first: unknown = Array.isArray(detail) ? detail[0] : undefined;
  return typeof first === 'object' && first !== null ? first : {};
}

/** Loads the current promotions, and adds a default picture to those without a picture. Never rejects. */
async function getCardHomePromotions(): Promise<PromotionsResult> {
  const outcome = await attempt(async () => {
    const country = await getCustomerCountry();
    const api = await createApi(PromotionsConstants.GET_PROMOTIONS_REQUEST, false, undefined, false);
    return (await api.get<CardPromotion[]>(endpoints.getCardPromotionsUrl(country)))?.data;
  });

  if (outcome.status === 'done' && Array.isArray(outcome.data)) {
    const withPicture = (promotion: CardPromotion) => ({
      ...promotion,
      image_url: promotion.image_url || settings.pages.cardPromotion,
    });
    const data = outcome.data.map(withPicture);
    return { ok: true, data: toNumberFields(data, ['cashback_percentage', 'discount_percentage']) };
  }

  if (outcome.status === 'skipped') return { ok: false, error: {} };
  const failure =
    outcome.status === 'done'
      ? new UnusableResponse(PromotionsConstants.GET_PROMOTIONS_REQUEST)
      : outcome.failure;
  const error = getFirstError(failure.data);
  errorMonitoring.report(error.detail ? new Error(error.detail) : failure, 'ERROR_CARD_HOME_PROMOTIONS');
  return { ok: false, error };
}

const getPromotionsRequest = (): AppAction => ({ type: PromotionsConstants.GET_PROMOTIONS_REQUEST });
const getPromotionsRefetchRequest = (): AppAction => ({
  type: PromotionsConstants.GET_PROMOTIONS_REFETCH_REQUEST,
});
const getPromotionsSuccess = (data: CardPromotion[]): AppAction => ({
  type: PromotionsConstants.GET_PROMOTIONS_SUCCESS,
  payload: { data },
});
const getPromotionsFailure = (error: PromotionError): AppAction => ({
  type: PromotionsConstants.GET_PROMOTIONS_FAILURE,
  payload: { error },
});

/** The day on which the promotions were last requested. */
let lastRequestDay: string | undefined;

export const loadPromotions =
  ({ isRefresh = false } = {}): AppThunk<Promise<void>> =>
  async (dispatch) => {
    lastRequestDay = formatIsoDate(new Date());
    dispatch(isRefresh ? getPromotionsRefetchRequest() : getPromotionsRequest());
    const result = await getCardHomePromotions();
    dispatch(result.ok ? getPromotionsSuccess(result.data) : getPromotionsFailure(result.error));
  };

/** Loads the promotions again if they couldn't be loaded or are from another day. */
export const reloadStalePromotions = (): AppThunk => (dispatch, getState) => {
  const isFromAnotherDay = lastRequestDay !== formatIsoDate(new Date());
  if (getState().card.promotions.error || isFromAnotherDay) dispatch(loadPromotions());
};
