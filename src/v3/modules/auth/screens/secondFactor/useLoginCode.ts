import { useEffect, useRef } from 'react';
import { useTranslation } from 'react-i18next';
import { useSelector } from 'react-redux';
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
import { showToast } from '@/app/shared/toast';
import { loginConstants } from '@/store/constants/loginConstants';
import type { RootState } from '@/store/rootReducer';
import { store } from '@/store/store';
import { useAppDispatch } from '@/store/useAppDispatch';
import { getPendingCredentials } from '../../services/credentials';
import { loginAction } from '../../services/loginActions';
import { getRouteAfterLogin, isLoginRefused } from '../../services/loginRoute';
import { getMethodInfo } from '../../services/secondFactor/parseMethods';
import { resendCode } from '../../services/secondFactor/resendCode';
import { useCodeEntry } from '../../services/secondFactor/useCodeEntry';

/** Events for the screens that follow an accepted code. */
const RESPONSE_EVENTS = {
  HomeLoader: RESPONSE_ACCESS_2FA,
  VerifyDevice: RESPONSE_ACCESS_2FA_ERROR_BACK,
  VerifyEmailCode: RESPONSE_ACCESS_2FA_ERROR_USER,
};

/** Holds the code of the second factor that a login waits for, and logs in with it. */
export function useLoginCode() {
  const { t } = useTranslation();
  const dispatch = useAppDispatch();
  const method = useSelector((state: RootState) => state.login.selectedMethod);
  const kind = method?.method;
  // A refused code is cleared, because a new one may already have been requested.
  const { submit, ...entry } = useCodeEntry(method, { shouldClearRefusedCode: true });
  /** Whether a response was lost. The back end may have accepted the code, which works only once. */
  const mayBeUsedUp = useRef(false);

  useEffect(() => {
    logEvent(VIEW_LOGIN_2FA_INPUT);
  }, []);

  /**
   * Returns false, which marks the code as wrong, only if the back end has refused it. After a lost response
   * or an outage the same code can be sent again.
   */
  const logIn = async (otp: string): Promise<boolean> => {
    const credentials = getPendingCredentials(store.getState().login);
    if (!credentials) {
      navigationService.navigate('Login');
      return true;
    }

    logEvent(INPUT_ACCESS_2FA);
    const outcome = await dispatch(loginAction({ ...credentials, otp, selectedMethod: kind }));
    const route = getRouteAfterLogin(outcome);
    if (route && route in RESPONSE_EVENTS) {
      logEvent(RESPONSE_EVENTS[route as keyof typeof RESPONSE_EVENTS]);
      navigationService.navigate(route);
      return true;
    }
    if (!outcome || !isLoginRefused(outcome)) {
      mayBeUsedUp.current = true;
      return true;
    }

    const refusal = outcome.type === loginConstants.FAILURE_GET ? outcome.payload : undefined;
    // If the customer has only one second factor, `loginAction` has already requested another code.
    const isCodeResent = refusal?.selectedMethod ?? false;
    const resentMessageKey = getMethodInfo(kind ?? '')?.messageKey;
    if (isCodeResent && resentMessageKey) showToast(t(resentMessageKey));

    // After a lost response even the right code is refused, because it was already used. The customer then
    // gets another code.
    if (mayBeUsedUp.current && refusal?.needsOTP && method && resentMessageKey) {
      mayBeUsedUp.current = false;
      entry.changeCode('');
      if (!isCodeResent) await resendCode(method);
      return true;
    }

    logEvent(
      actionEvent('input_access_2fa', {
        step: 'put_2fa_code',
        option: kind,
        status: 'failure',
        status_code: 'invalid_code',
      }),
    );
    return false;
  };

  return { ...entry, method, submit: () => submit(logIn) };
}
