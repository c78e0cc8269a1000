import { useFocusEffect } from '@react-navigation/native';
import { createBackoff } from '@zelto/core-library';
import { useEffect } from 'react';
import { useSelector } from 'react-redux';
import { getAccountValidationSchemas, setTimeOfCompleted } from '@/api/actions/validationActions';
import { subscribeToEvent } from '@/app/shared/events';
import { isInReviewSelector } from '@/app/shared/validationPrompt';
import { statusCodes } from '@/lib/core/identityCheckStatus';
import type { RootState } from '@/store/rootReducer';
import { accountDataSelector } from '@/store/selectors';
import type { AppThunk } from '@/store/store';
import { useAppDispatch } from '@/store/useAppDispatch';
import { isDeepEqual } from './confirmationValues';
import { identityResource } from './identityResource';
import { loadIfStale } from './refresh';
import { type Resource, resources } from './resources';
import { useResources } from './useResources';

const CHECK_INTERVAL_MS = 30_000;

const reload = (resource: Resource) => loadIfStale(resource, { isOutdated: true });

/**
 * Checks the review of the customer's identity, if one is running. Once it has ended, loads the features,
 * limits and gateways that it may have unlocked. Resolves with false if the back end doesn't respond.
 */
const checkReview = (): AppThunk<Promise<boolean>> => async (dispatch, getState) => {
  if (!isInReviewSelector(getState())) return true;
  if (!(await reload(resources.account)) || !(await reload(identityResource))) return false;
  const status = getState().validation.data?.process?.status;
  const hasEnded = status === statusCodes.ok || status === statusCodes.disapproved;
  if (!hasEnded) return true;
  // The review may have ended between the two responses. The account is then outdated, so it is loaded again.
  if (!(await reload(resources.account))) return false;
  dispatch(setTimeOfCompleted(0));
  reload(resources.features);
  reload(resources.limits);
  reload(resources.gateways);
  return true;
};

/**
 * Keeps the state of the customer's identity check fresh, so that the screen unlocks its features as soon as
 * the check is passed. A running review is polled, and also checked after each push message and when the
 * customer comes back to the screen.
 */
export function useIdentityReview() {
  const dispatch = useAppDispatch();
  const schemas = useSelector((state: RootState) => accountDataSelector(state)?.schemas, isDeepEqual);
  const loadState = useResources(identityResource);

  // Also runs when a review has ended, because the reloaded account then lists the new status.
  useEffect(() => {
    if (schemas?.length) dispatch(getAccountValidationSchemas());
  }, [schemas, dispatch]);

  useFocusEffect(() => {
    const backoff = createBackoff();
    const check = async () => {
      if (await dispatch(checkReview())) backoff.end();
      else backoff.begin();
    };
    check();
    const timer = setInterval(() => {
      if (!backoff.isPaused()) check();
    }, CHECK_INTERVAL_MS);
    const pushSubscription = subscribeToEvent('Pushs', check);
    return () => {
      clearInterval(timer);
      pushSubscription.unsubscribe();
    };
  });

  return loadState;
}
