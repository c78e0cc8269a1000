import { useState } from 'react';
import { useSelector } from 'react-redux';
import { processPromoCode } from '@/api/actions/promotionActions';
import { hideMinorToast, showToast } from '@/app/shared/toast';
import { kycSchemas } from '@/lib/core/identityCheckStatus';
import { cleanInput } from '@/lib/core/strings';
import { accountDataSelector, isAccountLoadedSelector } from '@/store/selectors';
import type { PromotionResponse } from '@/store/slices/promotion';
import { useAppDispatch } from '@/store/useAppDispatch';
import { getPromotionStage } from '../promotionModel';

/** State of the promotion code dialog, from opening to closing. */
export function useModalSettings() {
  const dispatch = useAppDispatch();
  const level = useSelector(accountDataSelector)?.validation_level;
  const isAccountLoaded = useSelector(isAccountLoadedSelector);
  const [code, setCode] = useState('');
  const [response, setResponse] = useState<PromotionResponse>();
  const [isRefused, setRefused] = useState(false);
  const [isSending, setSending] = useState(false);

  // Until the account is loaded, the identity check counts as passed.
  const isFullValidated = !isAccountLoaded || level === kycSchemas.MAX_VALIDATION_LEVEL;
  return {
    code,
    response,
    isRefused,
    isSending,
    stage: getPromotionStage(response, isFullValidated),
    type: (text: string) => {
      setRefused(false);
      setCode(text);
    },
    redeem: async () => {
      // The refusal of an earlier code would stand over the result.
      hideMinorToast();
      setSending(true);
      const outcome = await dispatch(processPromoCode(cleanInput(code)));
      setSending(false);
      if (outcome.status === 'done') setResponse(outcome.payload.data);
      if (outcome.status !== 'refused') return;
      setRefused(true);
      showToast(outcome.reason);
    },
  };
}
