import { useEffect, useEffectEvent, useState } from 'react';
import { getAccountData } from '@/api/actions/accountActions';
import {
  finishValidation,
  getAccountValidation,
  getAccountValidationSchemas,
  setTimeOfCompleted,
} from '@/api/actions/validationActions';
import { i18n } from '@/i18n/i18n';
import { readStatus, statusCodes } from '@/lib/core/validationStatus';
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
    const status =
      recordOutcome.status === 'done' ? readStatus(recordOutcome.payload.data.process?.status) : undefined;
    const isWaiting = !status || status === statusCodes.waitingData || status === statusCodes.unreviewed;
    if (submitOutcome.status === 'done' || !isWaiting) return undefined;
    return submitOutcome.status === 'refused' ? submitOutcome.reason : i18n.t('validation_not_sent');
  };

interface Submission {
  id: string;
  dispatch: AppDispatch;
  /** Whether an outside provider has already submitted the answers. */
  isSent?: boolean;
  onSent: () => void;
}

/** Submits a finished validation once, when its last step opens. `retry` submits it again after a failure. */
export function useSubmitValidation({ id, dispatch, isSent = false, onSent }: Submission) {
  const [state, setState] = useState<'sending' | 'sent' | 'error'>(isSent ? 'sent' : 'sending');
  const [reason, setReason] = useState<string>();

  const submit = async () => {
    setState(isSent ? 'sent' : 'sending');
    const failure = isSent ? undefined : await dispatch(sendToReview(id));
    setReason(failure);
    setState(failure ? 'error' : 'sent');
    if (failure) return;
    dispatch(setTimeOfCompleted(Date.now()));
    onSent();
    if (isSent) dispatch(getAccountValidation(id));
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
