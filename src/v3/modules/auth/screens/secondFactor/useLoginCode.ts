import { useEffect } from 'react';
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
import type { RootState } from '@/store/rootReducer';
import { store } from '@/store/store';
import { useAppDispatch } from '@/store/useAppDispatch';
import { getPendingCredentials } from '../../services/credentials';
import { loginAction } from '../../services/loginActions';
import { getRouteAfterLogin, isLoginRefused } from '../../services/loginRoute';
import { useCodeEntry } from '../../services/secondFactor/useCodeEntry';

/** Events for the screens that follow an accepted code. */
const RESPONSE_EVENTS = {
  HomeLoader: RESPONSE_ACCESS_2FA,
  VerifyDevice: RESPONSE_ACCESS_2FA_ERROR_BACK,
  VerifyEmailCode: RESPONSE_ACCESS_2FA_ERROR_USER,
};

/** Holds the code of the second factor that a login waits for, and logs in with it. */
export function useLoginCode() {
  const dispatch = useAppDispatch();
  const method = useSelector((state: RootState) => state.login.selectedMethod);
  const kind = method?.method;
  const { submit, ...entry } = useCodeEntry(method, { shouldClearSentCode: true });

  useEffect(() => {
    logEvent(VIEW_LOGIN_2FA_INPUT);
  }, []);

  /** Returns false, which marks the code as wrong, only if the back end has refused it. */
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
    if (!outcome || !isLoginRefused(outcome)) return true;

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
