import { termsAndConditionsConstants } from '@/store/constants/termsAndConditionsConstants';
import type { AppAction } from '@/store/slice';
import type { TermsAndConditionsState, TycSummary } from '@/store/slices/termsAndConditions';
import { type AppThunk, store } from '@/store/store';
import { endpoints } from '../endpoints';
import { load } from '../load';
import { getResponseOrFailure } from '../outcome';
import { markRequestsOutdated } from '../outdatedRequests';
import { ApiFailure, type ApiResponse, getBackendMessage } from '../request/answer';
import { createApi } from '../request/createApi';
import { createLogoutCheck } from '../userEpoch';

type Terms = TermsAndConditionsState['data'];

const { TERMS_AND_CONDITIONS_REQUEST, TERMS_AND_CONDITIONS_SUCCESS, TERMS_AND_CONDITIONS_FAILURE } =
  termsAndConditionsConstants;

export const termsAndConditionsReset = (): AppAction => ({
  type: termsAndConditionsConstants.TERMS_AND_CONDITIONS_RESET,
  payload: {},
});

/**
 * Loads all terms, whether accepted or not. Error responses aren't shown by default: screens that need the
 * terms report the failure themselves.
 */
export const getTermsAndConditions = ({ handleErrors = false } = {}) =>
  load({
    request: TERMS_AND_CONDITIONS_REQUEST,
    handleErrors,
    send: (api) => api.get<Terms>(endpoints.termsAndConditionsUrl),
    success: TERMS_AND_CONDITIONS_SUCCESS,
    failure: TERMS_AND_CONDITIONS_FAILURE,
    skipIf: ({ termsAndConditions }) => termsAndConditions.isLoading,
  });

/**
 * Loads the terms with this code that the customer hasn't accepted yet. In the store they replace the summary
 * of all terms.
 */
export const getTermsAndConditionByCode = (code: string) =>
  load({
    request: TERMS_AND_CONDITIONS_REQUEST,
    send: (api) => api.get<TycSummary[]>(endpoints.termsAndConditionsByCodeUrl(encodeURIComponent(code))),
    success: ({ data }) => ({
      type: TERMS_AND_CONDITIONS_SUCCESS,
      payload: { data, isPending: data.length > 0 },
    }),
    failure: TERMS_AND_CONDITIONS_FAILURE,
    changesShape: true,
  });

/**
 * Accepts a document; `extra` is added to the request body. Resolves with the response, or with null if the
 * document wasn't accepted. In the store the response replaces the summary.
 */
export const aceptTermsAndConditions =
  (id: string | number, extra: Record<string, unknown> = {}): AppThunk<Promise<ApiResponse<Terms> | null>> =>
  async (dispatch) => {
    const hasLoggedOut = createLogoutCheck();
    const response = await getResponseOrFailure(async () => {
      const api = await createApi(TERMS_AND_CONDITIONS_REQUEST);
      return api.post<Terms>(endpoints.aceptedTermsAndConditionsUrl, { ...extra, tyc: id });
    });
    if (hasLoggedOut()) return null;
    if (response instanceof ApiFailure) {
      dispatch({ type: TERMS_AND_CONDITIONS_FAILURE, payload: { error: getBackendMessage(response) } });
      return null;
    }
    markRequestsOutdated();
    dispatch({ type: TERMS_AND_CONDITIONS_SUCCESS, payload: { data: response.data } });
    return response;
  };

/** Same as `aceptTermsAndConditions`, for callers without `dispatch`. */
export const aceptTerms = (id: string | number, extra?: Record<string, unknown>) =>
  store.dispatch(aceptTermsAndConditions(id, extra));
