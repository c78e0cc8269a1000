import { NavigationContext } from '@react-navigation/native';
import { use, useEffect, useEffectEvent } from 'react';
import { useSelector } from 'react-redux';
import type { RootState } from '@/store/rootReducer';
import { getRemainingBackoff, loadIfStale, retry, subscribe } from './refresh';
import { combineStates } from './resourceState';
import type { Resource } from './resources';

/**
 * Loads data when a screen opens and whenever the customer comes back to it. Until the returned state is
 * `success`, the screen must not say anything about the data, least of all that there is none.
 */
export function useResources(...resources: Resource[]) {
  const navigation = use(NavigationContext);
  const state = useSelector((root: RootState) =>
    combineStates(resources.map(({ selectState }) => selectState(root))),
  );

  const subscribeScreen = useEffectEvent(() =>
    subscribe({ resources, isFocused: () => navigation?.isFocused() ?? true }),
  );
  // biome-ignore lint/correctness/useExhaustiveDependencies: another response can add resources
  useEffect(() => subscribeScreen(), [resources.length]);

  // The state goes back to `loading` if the data was discarded, or is needed in another currency. After a
  // failed load, the next one waits for the retry delay.
  const loadMissing = useEffectEvent(() => {
    const missingResources = state === 'loading' ? resources : [];
    const timers = missingResources.map((resource) =>
      setTimeout(() => loadIfStale(resource), getRemainingBackoff(resource)),
    );
    return () => timers.forEach(clearTimeout);
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: runs whenever the state has changed
  useEffect(() => loadMissing(), [state]);

  return { state, retry: () => retry(resources) };
}

/**
 * Refreshes all resources of the screen by a timer. For components that are only shown where the customer is
 * about to agree to an amount, a price or a fee, such as the field for an amount.
 */
export function useAutoRefresh(): void {
  const navigation = use(NavigationContext);
  useEffect(
    () => subscribe({ resources: [], isPolled: true, isFocused: () => navigation?.isFocused() ?? true }),
    [navigation],
  );
}
