import type { LoadOutcome } from '@/api/load';
import { reasonOf } from '@/api/outcome';
import { ApiFailure } from '@/api/request/answer';
import { pushAlert } from '@/app/shared/pushAlert';
import { hideToastNorvela, showToast } from '@/app/shared/toast';
import { i18n } from '@/i18n/i18n';
import { store } from '@/store/store';

/** The response layer says nothing to this: the customer's answers are being looked at already. */
const NOTHING_TO_START = 'Cant start a new validation.';

/** Why no validation has begun, where the response layer has said nothing. */
export function tellNotStarted(answer: object): void {
  if (!(answer instanceof ApiFailure)) return;
  if (answer.data.detail === NOTHING_TO_START) showToast(i18n.t('validation_processing_subtitle'));
  else if (answer.status && !answer.isTold) pushAlert(reasonOf(answer));
}

/** Without a word the customer would stand before a button that seems dead. The forms show the error of their slice. */
export function tellUntold(outcome: LoadOutcome): void {
  if (outcome.ended === 'unknown') showToast(i18n.t('validation_not_sent'));
  const isShown = Boolean(store.getState().validation.error);
  if (outcome.ended === 'refused' && !outcome.isTold && !isShown) pushAlert(outcome.reason);
}

/** It has reached us after all: what says otherwise goes. */
export function takeBackUntold(): void {
  const { showToast: isShown, textToast } = store.getState().toast_norvela;
  if (isShown && textToast === i18n.t('validation_not_sent')) store.dispatch(hideToastNorvela());
}
