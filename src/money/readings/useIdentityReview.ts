import { useFocusEffect } from '@react-navigation/native';
import { useEffect } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import {
  getAccountValidation,
  getAccountValidationSchemas,
  setTimeOfCompleted,
} from '@/api/actions/validationActions';
import { subscribeToEvent } from '@/app/shared/events';
import { isInReviewSelector } from '@/app/shared/validationPrompt';
import { statusCodes } from '@/lib/core/validationStatus';
import { accountKycIdSelector } from '@/store/selectors';
import type { AppDispatch, AppThunk } from '@/store/store';
import { identity } from './identityReading';
import { type Reading, readings } from './readings';
import { readAgain } from './refresh';
import { useReadings } from './useReadings';

const LOOK_EVERY = 30_000;

const readAnew = (reading: Reading) => readAgain(reading, { isOutdated: true });

/** Reads how a review stands, when there is one. What its end opens is loaded at once. */
const lookAtReview = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  if (!isInReviewSelector(getState())) return;
  await readAnew(readings.account);
  const kycId = accountKycIdSelector(getState());
  if (kycId) await dispatch(getAccountValidation(kycId, { isQuiet: true }));
  const status = getState().validation.data?.process?.status;
  if (status !== statusCodes.ok && status !== statusCodes.disapproved) return;
  // The review may have ended between the two answers: then the account doesn't know of it yet.
  if (!(await readAnew(readings.account))) return;
  dispatch(setTimeOfCompleted(0));
  dispatch(getAccountValidationSchemas());
  readAnew(readings.features);
  readAnew(readings.limits);
  readAnew(readings.gateways);
};

/**
 * Keeps a screen up with the customer's identity check: what waits for it opens by itself, soon after the review, when a
 * push message tells, or when the customer comes back.
 */
export function useIdentityReview() {
  const dispatch = useDispatch<AppDispatch>();
  const kycId = useSelector(accountKycIdSelector);
  const reading = useReadings(identity);

  useEffect(() => {
    if (kycId) dispatch(getAccountValidationSchemas());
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

  return reading;
}
