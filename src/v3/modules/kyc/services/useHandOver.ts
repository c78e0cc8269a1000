import { useEffect, useEffectEvent, useState } from 'react';
import { getAccountData } from '@/api/actions/accountActions';
import {
  finishValidation,
  getAccountValidation,
  getAccountValidationSchemas,
  setTimeOfCompleted,
} from '@/api/actions/validationActions';
import { statusCodes } from '@/lib/core/validationStatus';
import type { AppDispatch, AppThunk } from '@/store/store';

/**
 * Sends the answers to review. A lost answer says nothing, and a second try is refused once the first has arrived: what
 * counts is whether the record still waits for answers.
 */
const sendToReview =
  (id: string): AppThunk<Promise<boolean>> =>
  async (dispatch) => {
    const sent = await dispatch(finishValidation(id));
    const read = await dispatch(getAccountValidation(id));
    const status = read.ended === 'done' ? read.payload.data.process?.status : undefined;
    return sent.ended === 'done' || (status !== undefined && status !== statusCodes.waitingData);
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

  const handOver = async () => {
    setState(isSent ? 'sent' : 'sending');
    const hasArrived = isSent || (await dispatch(sendToReview(id)));
    setState(hasArrived ? 'sent' : 'failed');
    if (!hasArrived) return;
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

  return { state, retry: handOver };
}
