import { useFocusEffect } from '@react-navigation/native';
import { useEffect } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { getAccountData } from '@/api/actions/accountActions';
import { getFeatures } from '@/api/actions/featuresActions';
import { getAllGateways } from '@/api/actions/gatewaysActions';
import { getLimits } from '@/api/actions/limitsActions';
import {
  getAccountValidation,
  getAccountValidationSchemas,
  setTimeOfCompleted,
} from '@/api/actions/validationActions';
import { subscribeToEvent } from '@/app/shared/events';
import { isInReviewSelector } from '@/app/shared/validationPrompt';
import { statusCodes } from '@/lib/core/validationStatus';
import { accountConstants } from '@/store/constants/accountConstants';
import { accountKycIdSelector } from '@/store/selectors';
import type { AppDispatch, AppThunk } from '@/store/store';

const LOOK_EVERY = 30_000;

/** Reads how a review stands, when there is one. What its end opens is loaded at once. */
const lookAtReview = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  if (!isInReviewSelector(getState())) return;
  await dispatch(getAccountData(true));
  const kycId = accountKycIdSelector(getState());
  if (kycId) await dispatch(getAccountValidation(kycId));
  const status = getState().validation.data?.process?.status;
  if (status !== statusCodes.ok && status !== statusCodes.disapproved) return;
  // The review may have ended between the two answers: then the account doesn't know of it yet.
  const account = await dispatch(getAccountData(true));
  if (account?.type !== accountConstants.GET_ACCOUNT_SUCCESS) return;
  dispatch(setTimeOfCompleted(0));
  dispatch(getAccountValidationSchemas());
  dispatch(getFeatures());
  dispatch(getLimits());
  dispatch(getAllGateways());
};

/**
 * Keeps the home up with the customer's identity check: what waits for it opens by itself, soon after the review, when a
 * push message tells, or when the customer comes back.
 */
export function useIdentityReview(): void {
  const dispatch = useDispatch<AppDispatch>();
  const kycId = useSelector(accountKycIdSelector);

  useEffect(() => {
    if (!kycId) return;
    dispatch(getAccountValidation(kycId));
    dispatch(getAccountValidationSchemas());
  }, [kycId, dispatch]);

  useFocusEffect(() => {
    const look = () => {
      dispatch(lookAtReview());
    };
    look();
    const timer = setInterval(look, LOOK_EVERY);
    const pushes = subscribeToEvent('Pushs', look);
    return () => {
      clearInterval(timer);
      pushes.unsubscribe();
    };
  });
}
