import { useFocusEffect } from '@react-navigation/native';
import { createBackoff } from '@zelto/core-library';
import { useSelector } from 'react-redux';
import { getRates } from '@/api/actions/ratesActions';
import { SessionManager } from '@/api/session/SessionManager';
import { navigationService } from '@/app/shared/navigation';
import { retry } from '@/money/resources/refresh';
import { resources } from '@/money/resources/resources';
import type { RootState } from '@/store/rootReducer';
import { useAppDispatch } from '@/store/useAppDispatch';

const FIRST_RETRY_DELAY_MS = 50_000;
const NOTICE_DELAY_MS = 90_000;

/**
 * Requests the prices until they arrive, together with everything else on the screen that has failed. If the
 * exchange goes on refusing them, the customer is asked for a new login. A back end that doesn't respond
 * hasn't refused the session.
 */
export function usePricesWatchdog(): void {
  const dispatch = useAppDispatch();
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
    const noticeTimer = setTimeout(async () => {
      const { status } = await dispatch(getRates(true, { isBackground: true }));
      const isRefused = status === 'refused' || !SessionManager.getInstance().thereIsSessionInMemory();
      if (!isWatching || !isRefused) return;
      navigationService.navigate('StorageBrokenModal', {
        track: false,
        disassociate: false,
        removeZeltoCode: false,
      });
    }, NOTICE_DELAY_MS);
    return () => {
      isWatching = false;
      clearTimeout(timer);
      clearTimeout(noticeTimer);
    };
  });
}
