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
 * Sends the answers to review. A lost answer says nothing, and a second try is refused once the first has arrived: what
 * counts is whether the record still waits for answers. Resolves with why they haven't arrived, or with nothing.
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
  /** An outside provider has done that already. */
  isSent?: boolean;
  onSent: () => void;
}

/** Hands a finished validation over when its last step opens, once; `retry` is for when that failed. */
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
    // The account names the new validation only when it is read again.
    await dispatch(getAccountData(true));
    dispatch(getAccountValidationSchemas());
  };
  const begin = useEffectEvent(handOver);
  useEffect(() => {
    begin();
  }, []);

  return { state, reason, retry: handOver };
}
