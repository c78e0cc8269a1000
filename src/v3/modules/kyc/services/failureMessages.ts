import type { LoadOutcome } from '@/api/load';
import { getErrorMessage } from '@/api/outcome';
import { ApiFailure } from '@/api/request/answer';
import { pushAlert } from '@/app/shared/pushAlert';
import { hideToast, showToast } from '@/app/shared/toast';
import { i18n } from '@/i18n/i18n';
import { store } from '@/store/store';

/**
 * The back end's reason for refusing a new validation while the customer's answers are in review, or after the
 * customer has passed. The response layer shows no message for it.
 */
const NOT_NEEDED_REFUSAL = 'Cant start a new validation.';

/** Tells the customer why no validation was started, unless the response layer has already done so. */
export function showStartFailure(response: object, { isVerified = false } = {}): void {
  if (!(response instanceof ApiFailure)) return;
  if (response.data.detail === NOT_NEEDED_REFUSAL)
    showToast(i18n.t(isVerified ? 'account_verify_done' : 'validation_processing_subtitle'));
  else if (response.status && !response.isShown) pushAlert(getErrorMessage(response));
  // The response layer shows nothing after a time-out. After a logout there is nobody to tell.
  else if (!response.status && store.getState().app.logged) showToast(i18n.t('couldnt_load_content'));
}

/**
 * Tells the customer that a request failed, because the button would otherwise seem to do nothing. An error
 * in the validation slice is already shown by the forms.
 */
export function showRequestFailure(outcome: LoadOutcome): void {
  if (outcome.status === 'unknown') showToast(i18n.t('validation_not_sent'));
  if (outcome.status !== 'refused') return;
  const isShownByForm = Boolean(store.getState().validation.error);
  if (!outcome.isShown && !isShownByForm) pushAlert(outcome.reason);
}

/** Hides the toast "not sent" once a later request has succeeded. */
export const hideNotSentToast = (): void => hideToast(i18n.t('validation_not_sent'));
