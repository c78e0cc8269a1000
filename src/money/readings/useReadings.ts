import { NavigationContext } from '@react-navigation/native';
import { use, useEffect, useEffectEvent } from 'react';
import { useSelector } from 'react-redux';
import type { RootState } from '@/store/rootReducer';
import { stateOfAll } from './readingState';
import type { Reading } from './readings';
import { follow, readAgain, restLeft, retry } from './refresh';

/**
 * What a screen shows of the exchange: read when it opens and whenever somebody comes to look, and whether it is known yet.
 * Nothing may be said of what isn't known, least of all that there is none.
 */
export function useReadings(...readings: Reading[]) {
  const navigation = use(NavigationContext);
  const state = useSelector((root: RootState) => stateOfAll(readings.map(({ stateOf }) => stateOf(root))));
  const begin = useEffectEvent(() => follow({ readings, isInFront: () => navigation?.isFocused() ?? true }));
  // biome-ignore lint/correctness/useExhaustiveDependencies: what a caller wants may depend on another answer
  useEffect(() => begin(), [readings.length]);
  // What was known may be in doubt again, or be wanted in another currency. What has failed rests first, whatever its state says.
  const readMissing = useEffectEvent(() => {
    const missing = state === 'loading' ? readings : [];
    const timers = missing.map((reading) => setTimeout(() => readAgain(reading), restLeft(reading)));
    return () => timers.forEach(clearTimeout);
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: it looks whenever the state has changed
  useEffect(() => readMissing(), [state]);
  return { state, retry: () => retry(readings) };
}

/**
 * For whatever stands only where somebody is about to agree to an amount, a price or a fee, such as the field for an amount: all
 * readings of its screen are kept current by the clock.
 */
export function useLiveScreen(): void {
  const navigation = use(NavigationContext);
  useEffect(
    () => follow({ readings: [], isLive: true, isInFront: () => navigation?.isFocused() ?? true }),
    [navigation],
  );
}
