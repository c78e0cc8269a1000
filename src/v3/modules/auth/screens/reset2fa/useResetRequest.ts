import { useQuery } from '@tanstack/react-query';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useSelector } from 'react-redux';
import { toFailedOutcome } from '@/api/outcome';
import { ApiFailure } from '@/api/request/answer';
import { showToast } from '@/app/shared/toast';
import type { RootState } from '@/store/rootReducer';
import { getSecondFactorCredentials } from '../../services/credentials';
import { requestReset } from '../../services/reset2fa';

const WAIT_SECONDS = 60;

/** Returns the seconds in a header of the response, or 0 without such a header. */
const parseSeconds = ({ headers }: ApiFailure, name: string) =>
  Number.parseInt(headers?.get(name) ?? '', 10) || 0;

/**
 * Requests the e-mail that starts the recovery when the screen opens, and again by `resend`. If the screen was
 * open a few minutes ago, only `resend` requests another one, unless the customer has since opened a link that
 * no longer works.
 */
export function useResetRequest() {
  const { t } = useTranslation();
  const login = useSelector((state: RootState) => state.login);
  const [waitSeconds, setWaitSeconds] = useState(WAIT_SECONDS);
  const [isThrottled, setThrottled] = useState(false);
  const [requestCount, setRequestCount] = useState(0);
  const username = (login.attempt ?? login.stored)?.username ?? '';

  // Cached for each customer separately, so that the next customer on this device gets an e-mail too.
  const queryKey = ['Reset2FA', username];

  const handleFailure = (failure: unknown) => {
    const apiFailure = failure instanceof ApiFailure ? failure : new ApiFailure();
    const retryAfterSeconds = parseSeconds(apiFailure, 'retry-after');
    if (apiFailure.status) setWaitSeconds(retryAfterSeconds || WAIT_SECONDS);
    if (retryAfterSeconds > parseSeconds(apiFailure, 'throttle-show-time')) {
      setThrottled(true);
      return;
    }

    // Shows the back end's text for a refusal, because only the back end knows the reason, for example that a
    // recovery is already being reviewed.
    const outcome = toFailedOutcome(apiFailure);
    const hasReason = outcome.status === 'refused' && !retryAfterSeconds;
    showToast(hasReason ? outcome.reason : t('error_handler_title'));
  };

  const resetQuery = useQuery({
    queryKey,
    queryFn: async () => {
      try {
        const credentials = getSecondFactorCredentials(login);
        if (!credentials) throw new ApiFailure();
        const response = await requestReset({ ...credentials, reason: login.reasonToReset2fa });
        return response.data;
      } catch (failure) {
        handleFailure(failure);
        throw failure;
      }
    },
  });

  return {
    username,
    isFetching: resetQuery.isFetching,
    /** Stays true if a later request is refused, because the first e-mail was sent. */
    isSent: resetQuery.data !== undefined,
    isThrottled,
    /** Seconds until another e-mail can be requested, counted anew after each request. */
    waitSeconds,
    requestCount,
    resend: () => {
      setRequestCount(requestCount + 1);
      resetQuery.refetch();
    },
  };
}
