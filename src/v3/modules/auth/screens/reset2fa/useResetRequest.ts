import { useNavigation } from '@react-navigation/native';
import { useQuery } from '@tanstack/react-query';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useSelector } from 'react-redux';
import { failed } from '@/api/outcome';
import { ApiFailure } from '@/api/request/answer';
import { appQueryClient } from '@/app/shared/queryClient';
import { showToast } from '@/app/shared/toast';
import type { RootState } from '@/store/rootReducer';
import { secondFactorCredentials } from '../../services/credentials';
import { requestReset } from '../../services/reset2fa';

const WAIT_SECONDS = 60;

const secondsIn = ({ headers }: ApiFailure, name: string) =>
  Number.parseInt(headers?.get(name) ?? '', 10) || 0;

/** Requests the e-mail that starts the recovery: once when the screen opens, and again by `resend`. */
export function useResetRequest() {
  const { t } = useTranslation();
  const navigation = useNavigation();
  const login = useSelector((state: RootState) => state.login);
  const [wait, setWait] = useState(WAIT_SECONDS);
  const [isThrottled, setThrottled] = useState(false);
  const [requests, setRequests] = useState(0);
  const username = (login.attempt ?? login.stored)?.username ?? '';

  // Cached for each customer separately, so that another one on this device gets an e-mail too.
  const queryKey = ['Reset2FA', username];

  const tellRefusal = (failure: unknown) => {
    const answer = failure instanceof ApiFailure ? failure : new ApiFailure();
    const retryAfter = secondsIn(answer, 'retry-after');
    if (answer.status) setWait(retryAfter || WAIT_SECONDS);
    if (retryAfter > secondsIn(answer, 'throttle-show-time')) {
      setThrottled(true);
      return;
    }
    // Only the back end knows the reason of a refusal, for example that a recovery is already being reviewed.
    const end = failed(answer);
    showToast(end.ended === 'refused' && !retryAfter ? end.reason : t('error_handler_title'));
    // The screen says that an e-mail was sent, so it closes if there has never been one.
    const isFirst = appQueryClient.getQueryData(queryKey) === undefined;
    if (isFirst && !retryAfter && navigation.isFocused()) navigation.goBack();
  };

  const request = useQuery({
    queryKey,
    queryFn: async () => {
      try {
        const credentials = secondFactorCredentials(login);
        if (!credentials) throw new ApiFailure();
        return (await requestReset({ ...credentials, reason: login.reasonToReset2fa || undefined })).data;
      } catch (failure) {
        tellRefusal(failure);
        throw failure;
      }
    },
  });

  return {
    username,
    busy: request.isFetching,
    /** Stays true if a later request is refused, because the first e-mail was sent. */
    isSent: request.data !== undefined,
    isThrottled,
    /** Seconds until another e-mail can be requested, counted anew after each request. */
    wait,
    requests,
    resend: () => {
      setRequests(requests + 1);
      request.refetch();
    },
  };
}
