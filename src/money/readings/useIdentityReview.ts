import { useFocusEffect } from '@react-navigation/native';
import { createPauses } from '@zelto/core-library';
import { useEffect } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { getAccountValidationSchemas, setTimeOfCompleted } from '@/api/actions/validationActions';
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

/**
 * Reads the state of the customer's review if there is one. Once it has ended, loads what its end unlocks.
 * Resolves with false if the back end doesn't respond.
 */
const lookAtReview = (): AppThunk<Promise<boolean>> => async (dispatch, getState) => {
  if (!isInReviewSelector(getState())) return true;
  if (!(await readAnew(readings.account)) || !(await readAnew(identity))) return false;
  const status = getState().validation.data?.process?.status;
  if (status !== statusCodes.ok && status !== statusCodes.disapproved) return true;
  // If the review has ended between the two responses, the account is still the one from before its end.
  if (!(await readAnew(readings.account))) return false;
  dispatch(setTimeOfCompleted(0));
  dispatch(getAccountValidationSchemas());
  readAnew(readings.features);
  readAnew(readings.limits);
  readAnew(readings.gateways);
  return true;
};

/**
 * Keeps a screen current with the customer's identity check, so that what waits for the check unlocks by
 * itself. A running review is checked at an interval, at each push message, and when the customer comes back.
 */
export function useIdentityReview() {
  const dispatch = useDispatch<AppDispatch>();
  const kycId = useSelector(accountKycIdSelector);
  const reading = useReadings(identity);

  useEffect(() => {
    if (kycId) dispatch(getAccountValidationSchemas());
  }, [kycId, dispatch]);

  useFocusEffect(() => {
    const pauses = createPauses();
    const look = async () => {
      if (await dispatch(lookAtReview())) pauses.end();
      else pauses.begin();
    };
    look();
    const timer = setInterval(() => pauses.isResting() || look(), LOOK_EVERY);
    const pushes = subscribeToEvent('Pushs', look);
    return () => {
      clearInterval(timer);
      pushes.unsubscribe();
    };
  });

  return reading;
}
