import { useFocusEffect } from '@react-navigation/native';
import { createBackoff } from '@zelto/core-library';
import { useSelector } from 'react-redux';
import { retry } from '@/money/resources/refresh';
import { resources } from '@/money/resources/resources';
import type { RootState } from '@/store/rootReducer';

const FIRST_RETRY_DELAY_MS = 50_000;

/**
 * Requests the prices until they arrive, together with everything else on the screen that has failed. The
 * customer stays logged in, since a back end that doesn't respond hasn't refused the session.
 */
export function usePricesWatchdog(): void {
  const arePricesFresh = useSelector(({ rates }: RootState) => rates.fetched);
  useFocusEffect(() => {
    if (arePricesFresh) return;
    const backoff = createBackoff();
    let isWatching = true;
    let timer: ReturnType<typeof setTimeout>;
    const poll = async () => {
      await retry([resources.rates]);
      if (isWatching) timer = setTimeout(poll, backoff.begin());
    };
    timer = setTimeout(poll, FIRST_RETRY_DELAY_MS);
    return () => {
      isWatching = false;
      clearTimeout(timer);
    };
  });
}
