import { useEffect, useEffectEvent, useState } from 'react';
import { getAccountData } from '@/api/actions/accountActions';
import {
  finishValidation,
  getAccountValidation,
  getAccountValidationSchemas,
  setTimeOfCompleted,
} from '@/api/actions/validationActions';
import { i18n } from '@/i18n/i18n';
import { normalizeStatus, statusCodes } from '@/lib/core/identityCheckStatus';
import type { AppDispatch, AppThunk } from '@/store/store';

/**
 * Submits the answers for review, then loads the validation record. If the response was lost, the record's
 * status shows whether the answers arrived; a retry would be refused in that case. Resolves to undefined if
 * they arrived, otherwise to the reason why not.
 */
const sendToReview =
  (id: string): AppThunk<Promise<string | undefined>> =>
  async (dispatch) => {
    const submitOutcome = await dispatch(finishValidation(id));
    const recordOutcome = await dispatch(getAccountValidation(id));
    const validationStatus =
      recordOutcome.status === 'done'
        ? normalizeStatus(recordOutcome.payload.data.process?.status)
        : undefined;
    const isWaitingForAnswers =
      !validationStatus ||
      validationStatus === statusCodes.waitingData ||
      validationStatus === statusCodes.unreviewed;
    if (submitOutcome.status === 'done' || !isWaitingForAnswers) return undefined;
    return submitOutcome.status === 'refused' ? submitOutcome.reason : i18n.t('validation_not_sent');
  };

interface Submission {
  id: string;
  dispatch: AppDispatch;
  /** Whether an outside provider has already submitted the answers. */
  isAlreadySent?: boolean;
  onSent: () => void;
}

/** Submits a finished validation once, when its last step opens. `retry` submits it again after a failure. */
export function useSubmitValidation({ id, dispatch, isAlreadySent = false, onSent }: Submission) {
  const [state, setState] = useState<'sending' | 'sent' | 'error'>(isAlreadySent ? 'sent' : 'sending');
  const [reason, setReason] = useState<string>();

  const submit = async () => {
    setState(isAlreadySent ? 'sent' : 'sending');
    const failureReason = isAlreadySent ? undefined : await dispatch(sendToReview(id));
    setReason(failureReason);
    setState(failureReason ? 'error' : 'sent');
    if (failureReason) return;
    dispatch(setTimeOfCompleted(Date.now()));
    onSent();
    if (isAlreadySent) dispatch(getAccountValidation(id));
    // The account lists the new validation only after a reload.
    await dispatch(getAccountData(true));
    dispatch(getAccountValidationSchemas());
  };
  const submitOnMount = useEffectEvent(submit);
  useEffect(() => {
    submitOnMount();
  }, []);

  return { state, reason, retry: submit };
}
