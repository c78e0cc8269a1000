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
 * Submits the answers for review. A lost response doesn't tell whether they arrived, and a retry is refused
 * if they did, so the status of the validation record decides. Resolves to the reason if they haven't
 * arrived, otherwise to undefined.
 */
const sendToReview =
  (id: string): AppThunk<Promise<string | undefined>> =>
  async (dispatch) => {
    const sent = await dispatch(finishValidation(id));
    const read = await dispatch(getAccountValidation(id));
    const status = read.ended === 'done' ? readStatus(read.payload.data.process?.status) : undefined;
    const isWaiting = !status || status === statusCodes.waitingData || status === statusCodes.unreviewed;
    if (sent.ended === 'done' || !isWaiting) return undefined;
    return sent.ended === 'refused' ? sent.reason : i18n.t('validation_not_sent');
  };

interface HandOver {
  id: string;
  dispatch: AppDispatch;
  /** Whether an outside provider has already submitted the answers. */
  isSent?: boolean;
  onSent: () => void;
}

/** Submits a finished validation once, when its last step opens. `retry` submits it again after a failure. */
export function useHandOver({ id, dispatch, isSent = false, onSent }: HandOver) {
  const [state, setState] = useState<'sending' | 'sent' | 'failed'>(isSent ? 'sent' : 'sending');
  const [reason, setReason] = useState<string>();

  const handOver = async () => {
    setState(isSent ? 'sent' : 'sending');
    const failure = isSent ? undefined : await dispatch(sendToReview(id));
    setReason(failure);
    setState(failure ? 'failed' : 'sent');
    if (failure) return;
    dispatch(setTimeOfCompleted(Date.now()));
    onSent();
    if (isSent) dispatch(getAccountValidation(id));
    // The account lists the new validation only after a reload.
    await dispatch(getAccountData(true));
    dispatch(getAccountValidationSchemas());
  };
  const begin = useEffectEvent(handOver);
  useEffect(() => {
    begin();
  }, []);

  return { state, reason, retry: handOver };
}
