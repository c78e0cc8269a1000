import { NavigationContext } from '@react-navigation/native';
import { use, useEffect, useEffectEvent } from 'react';
import { useSelector } from 'react-redux';
import type { RootState } from '@/store/rootReducer';
import { loadIfStale, remainingBackoff, retry, subscribe } from './refresh';
import { combineStates } from './resourceState';
import type { Resource } from './resources';

/**
 * Reads data when a screen opens and whenever the customer comes back to it. Until the returned state is
 * `success`, the screen must not say anything about the data, least of all that there is none.
 */
export function useResources(...resources: Resource[]) {
  const navigation = use(NavigationContext);
  const state = useSelector((root: RootState) =>
    combineStates(resources.map(({ selectState }) => selectState(root))),
  );
  const startFollowing = useEffectEvent(() =>
    subscribe({ resources, isFocused: () => navigation?.isFocused() ?? true }),
  );
  // biome-ignore lint/correctness/useExhaustiveDependencies: another response can add resources
  useEffect(() => startFollowing(), [resources.length]);
  // The state can go back to `loading`, if the data was discarded or is needed in another currency. After a
  // failure this waits for the retry delay, even if the state is `loading`.
  const readMissing = useEffectEvent(() => {
    const missing = state === 'loading' ? resources : [];
    const timers = missing.map((resource) =>
      setTimeout(() => loadIfStale(resource), remainingBackoff(resource)),
    );
    return () => timers.forEach(clearTimeout);
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: this runs whenever the state has changed
  useEffect(() => readMissing(), [state]);
  return { state, retry: () => retry(resources) };
}

/**
 * Keeps all resources of the screen current by a timer. For components that are only shown where the customer
 * is about to agree to an amount, a price or a fee, such as the field for an amount.
 */
export function useAutoRefresh(): void {
  const navigation = use(NavigationContext);
  useEffect(
    () => subscribe({ resources: [], isLive: true, isFocused: () => navigation?.isFocused() ?? true }),
    [navigation],
  );
}
