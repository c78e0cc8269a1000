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
 * Whether the exchange refuses the customer. A new login doesn't help against other statuses, such as 429 for
 * too many requests, nor against a 401 for a token that the login service can't renew at present.
 */
function isCustomerRefused(httpStatus: number | undefined): boolean {
  const session = SessionManager.getInstance();
  const hasRenewedToken = session.accessIsValid(0) && session.isTokenFromRenewal();
  // The phone's storage may have lost the refresh token. Then the session can't be renewed later, either.
  const isRenewalPending = Boolean(session.refreshToken) && !hasRenewedToken;
  return httpStatus === 403 || (httpStatus === 401 && !isRenewalPending);
}

/**
 * Requests the prices until they arrive, together with everything else on the screen that has failed. If the
 * exchange goes on refusing the customer, a new login is asked for. A back end that doesn't respond hasn't
 * refused the session.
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
      const outcome = await dispatch(getRates(true, { isBackground: true }));
      const isRefused = outcome.status === 'refused' && isCustomerRefused(outcome.httpStatus);
      const hasSession = SessionManager.getInstance().thereIsSessionInMemory();
      if (!isWatching || (hasSession && !isRefused)) return;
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
