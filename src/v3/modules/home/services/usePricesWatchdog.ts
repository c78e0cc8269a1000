import { useFocusEffect } from '@react-navigation/native';
import { createPauses } from '@zelto/core-library';
import { useSelector } from 'react-redux';
import { readings } from '@/money/readings/readings';
import { retry } from '@/money/readings/refresh';
import type { RootState } from '@/store/rootReducer';

/** Milliseconds. */
const ASK_AGAIN_AFTER = 50_000;

/**
 * Prices that don't arrive are asked for until they do, and with them whatever else is missing: a back end that is silent has
 * refused nobody's login.
 */
export function usePricesWatchdog(): void {
  const areFresh = useSelector(({ rates }: RootState) => rates.fetched);
  useFocusEffect(() => {
    if (areFresh) return;
    const pauses = createPauses();
    let isWatching = true;
    const ask = async () => {
      await retry([readings.rates]);
      if (isWatching) timer = setTimeout(ask, pauses.begin());
    };
    let timer = setTimeout(ask, ASK_AGAIN_AFTER);
    return () => {
      isWatching = false;
      clearTimeout(timer);
    };
  });
}
