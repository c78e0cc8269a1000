import { useEffect, useState } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { logEvent } from '@/app/shared/analytics';
import {
  actionEvent,
  INPUT_ACCESS_2FA,
  RESPONSE_ACCESS_2FA,
  RESPONSE_ACCESS_2FA_ERROR_BACK,
  RESPONSE_ACCESS_2FA_ERROR_USER,
  VIEW_LOGIN_2FA_INPUT,
} from '@/app/shared/analyticsEvents';
import { navigationService } from '@/app/shared/navigation';
import type { RootState } from '@/store/rootReducer';
import { type AppDispatch, store } from '@/store/store';
import { typedCredentials } from '../../services/credentials';
import { clearError, loginAction } from '../../services/loginActions';
import { routeAfterLogin } from '../../services/loginRoute';
import { clearClipboard } from '../../services/secondFactor/useCopyFromClipboard';
import { useGetZeltoCode } from '../../services/secondFactor/useGetZeltoCode';

const ANSWERS = {
  HomeLoader: RESPONSE_ACCESS_2FA,
  VerifyDevice: RESPONSE_ACCESS_2FA_ERROR_BACK,
  VerifyEmailCode: RESPONSE_ACCESS_2FA_ERROR_USER,
};

/** Answers a login that waits for the code of a second factor. */
export function useLoginCode() {
  const dispatch = useDispatch<AppDispatch>();
  const method = useSelector((state: RootState) => state.login.selectedMethod);
  const refused = useSelector(({ login }: RootState) => !login.isLoading && Boolean(login.error));
  const ownCode = useGetZeltoCode();
  const kind = method?.method;
  const [code, setCode] = useState('');
  const [submitting, setSubmitting] = useState(false);

  const change = (next: string) => {
    dispatch(clearError());
    setCode(next);
  };

  useEffect(() => {
    logEvent(VIEW_LOGIN_2FA_INPUT);
    dispatch(clearError());
  }, [dispatch]);
  useEffect(() => {
    if (kind === 'app' && ownCode) setCode(ownCode);
  }, [kind, ownCode]);
  useEffect(() => {
    if (!refused) return;
    const answer = { step: 'put_2fa_code', option: kind, status: 'failure', status_code: 'invalid_code' };
    logEvent(actionEvent('input_access_2fa', answer));
  }, [refused, kind]);

  const submit = async () => {
    const credentials = typedCredentials(store.getState().login);
    if (!credentials) {
      // Nothing is left of the login that the code was for.
      navigationService.navigate('Login');
      return;
    }
    logEvent(INPUT_ACCESS_2FA);
    setSubmitting(true);
    clearClipboard();
    const outcome = await dispatch(loginAction({ ...credentials, otp: code, selectedMethod: kind }));
    setSubmitting(false);
    // Another login was under way and took no code; this one can still be sent.
    if (!outcome) return;
    setCode('');
    const route = routeAfterLogin(outcome);
    if (!route || route === 'TwoFactorScreen' || route === 'TwoFactorMethods') return;
    logEvent(ANSWERS[route]);
    navigationService.navigate(route);
  };

  return { method, code, change, refused, submitting, submit, hasOwnCode: ownCode !== '' };
}
