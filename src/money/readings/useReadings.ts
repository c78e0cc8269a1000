import { NavigationContext } from '@react-navigation/native';
import { use, useEffect, useEffectEvent } from 'react';
import { useSelector } from 'react-redux';
import type { RootState } from '@/store/rootReducer';
import { stateOfAll } from './readingState';
import type { Reading } from './readings';
import { follow, readAgain, restLeft, retry } from './refresh';

/**
 * Reads data when a screen opens and whenever the customer comes back to it. Until the returned state is
 * `known`, the screen must not say anything about the data, least of all that there is none.
 */
export function useReadings(...readings: Reading[]) {
  const navigation = use(NavigationContext);
  const state = useSelector((root: RootState) => stateOfAll(readings.map(({ stateOf }) => stateOf(root))));
  const begin = useEffectEvent(() => follow({ readings, isInFront: () => navigation?.isFocused() ?? true }));
  // biome-ignore lint/correctness/useExhaustiveDependencies: another response can add readings
  useEffect(() => begin(), [readings.length]);
  // Known data can become `loading` again: it may be in doubt, or be wanted in another currency. After a
  // failure the pause comes first, whatever the state says.
  const readMissing = useEffectEvent(() => {
    const missing = state === 'loading' ? readings : [];
    const timers = missing.map((reading) => setTimeout(() => readAgain(reading), restLeft(reading)));
    return () => timers.forEach(clearTimeout);
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: this runs whenever the state has changed
  useEffect(() => readMissing(), [state]);
  return { state, retry: () => retry(readings) };
}

/**
 * Keeps all readings of the screen current by a timer. For components that are only shown where the customer
 * is about to agree to an amount, a price or a fee, such as the field for an amount.
 */
export function useLiveScreen(): void {
  const navigation = use(NavigationContext);
  useEffect(
    () => follow({ readings: [], isLive: true, isInFront: () => navigation?.isFocused() ?? true }),
    [navigation],
  );
}
