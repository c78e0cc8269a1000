import { useFocusEffect } from '@react-navigation/native';
import { createPauses } from '@zelto/core-library';
import { useSelector } from 'react-redux';
import { readings } from '@/money/readings/readings';
import { retry } from '@/money/readings/refresh';
import type { RootState } from '@/store/rootReducer';

/** Milliseconds. */
const ASK_AGAIN_AFTER = 50_000;

/**
 * Requests the prices until they arrive, together with everything else that is missing on the screen. The
 * customer stays logged in, since a back end that doesn't respond hasn't refused the session.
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
