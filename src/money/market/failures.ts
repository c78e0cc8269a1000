import type { ApiFailure } from '@/api/request/answer';
import { openRoute } from '@/app/shared/navigation';
import { isOffered } from '@/app/shared/offeredRoutes';
import { getToastNorvela } from '@/app/shared/toast';
import { i18n } from '@/i18n/i18n';
import type { AppDispatch } from '@/store/store';

/** The market doesn't serve this customer yet. */
export const NEEDS_VALIDATION = 40102;
const VALIDATION_GATE = 'ZeltoTradeCompleteValidation';

/** What the customer reads of a failed trading request. There always is something. */
export function failureTextOf({ data, status }: ApiFailure): string {
  const text = data.message || data.detail;
  if (typeof text === 'string' && text) return text;
  return i18n.t(status ? 'error_handler_title' : 'bad_connection_description');
}

export function tellFailure(dispatch: AppDispatch, failure: ApiFailure): void {
  dispatch(getToastNorvela(dispatch, { textToast: failureTextOf(failure) }));
}

/** Sends customers whom the market doesn't know yet to their validation, and tells the others what went wrong. */
export function tellFailureOrValidate(dispatch: AppDispatch, failure: ApiFailure): void {
  if (failure.data.error_code === NEEDS_VALIDATION && isOffered(VALIDATION_GATE)) {
    openRoute({ name: VALIDATION_GATE, params: { err: failure.data } });
  } else tellFailure(dispatch, failure);
}
