import { useIsFocused } from '@react-navigation/native';
import { useEffect } from 'react';
import { useSelector } from 'react-redux';
import { kycSchemas } from '@/lib/core/identityCheckStatus';
import { getRemoteValueBoolean } from '@/platform/remoteConfiguration';
import { completeWalkthrough, setWalkthroughStep } from '@/store/appActions';
import type { RootState } from '@/store/rootReducer';
import { useAppDispatch } from '@/store/useAppDispatch';

/** Lets the screen settle before the tour begins. */
const START_DELAY_MS = 200;

/** Starts the tour of the home screen once for each user, and ends it after its last step. */
export function useWalkthrough() {
  const dispatch = useAppDispatch();
  const isFocused = useIsFocused();
  const isCompleted = useSelector((state: RootState) => state.app.walthrough);
  const actualStep = useSelector((state: RootState) => state.app.walthroughStep);
  const isGlobal = useSelector((state: RootState) => state.account.isGlobal);
  const isValidated = useSelector(
    (state: RootState) => state.account.data?.validation_level === kycSchemas.MAX_VALIDATION_LEVEL,
  );

  useEffect(() => {
    if (!isFocused || isCompleted || !isValidated || !getRemoteValueBoolean('walkthrough_enabled')) return;
    const timer = setTimeout(() => dispatch(setWalkthroughStep(1)), START_DELAY_MS);
    return () => clearTimeout(timer);
  }, [dispatch, isFocused, isCompleted, isValidated]);

  // Accounts without a wallet in local money have one step fewer.
  const isLastStepDone = actualStep === 3 || (actualStep === 2 && isGlobal);
  useEffect(() => {
    if (isLastStepDone) dispatch(completeWalkthrough());
  }, [dispatch, isLastStepDone]);

  return { actualStep, isFocused, setStep: (step: number) => dispatch(setWalkthroughStep(step)) };
}
