import { useExclusivePress } from '@zelto/norvela';
import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useSelector } from 'react-redux';
import { logEvent } from '@/app/shared/analytics';
import {
  actionEvent,
  SELECT_FIRST_LOGIN_CONTINUE,
  SELECT_LOGIN_CONTINUE,
  SELECT_LOGIN_SIGNUP,
  VIEW_FIRST_LOGIN,
  VIEW_LOGIN_EMAIL,
} from '@/app/shared/analyticsEvents';
import { navigationService } from '@/app/shared/navigation';
import { getEmailFieldState, parseEmail } from '@/lib/core/emails';
import { composeValidators, requiredInput, validatePassword } from '@/lib/core/formValidators';
import { cleanInput } from '@/lib/core/strings';
import { sessionRecording } from '@/platform/sessionRecording';
import { loginConstants } from '@/store/constants/loginConstants';
import type { RootState } from '@/store/rootReducer';
import { useAppDispatch } from '@/store/useAppDispatch';
import { loginAction, setUsername } from '../services/loginActions';
import { getRouteAfterLogin } from '../services/loginRoute';
import { hasGeneratorSelector } from '../services/totpService';

/** Holds the fields of the login form, tells whether they can be sent, and opens the screen that follows. */
export function useLogin(emailConfirmed: boolean) {
  const { t } = useTranslation();
  const dispatch = useAppDispatch();
  const isLoading = useSelector((state: RootState) => state.login.isLoading);
  const hasGenerator = useSelector(hasGeneratorSelector);
  const [email, setEmail] = useState('');
  const [password, setPassword] = useState('');
  const [isSubmitting, setSubmitting] = useState(false);

  useEffect(() => {
    sessionRecording.startRecording();
    logEvent(emailConfirmed ? VIEW_LOGIN_EMAIL : VIEW_FIRST_LOGIN);
  }, [emailConfirmed]);

  // The screens of a login that waits for a code or a link lie above this form. When the form is unmounted,
  // they are gone too, so the login is cancelled.
  useEffect(
    () => () => {
      dispatch({ type: loginConstants.ATTEMPT_DROPPED });
    },
    [dispatch],
  );

  const passwordErrors = composeValidators([
    requiredInput(password, t('required_input_error')),
    validatePassword(password, t('password_invalid')),
  ]);
  const isFormValid = parseEmail(email) !== undefined && passwordErrors.length === 0;

  const { run: submit } = useExclusivePress(async () => {
    logEvent(emailConfirmed ? SELECT_LOGIN_CONTINUE : SELECT_FIRST_LOGIN_CONTINUE);
    const username = cleanInput(email);
    dispatch(setUsername(username));
    setSubmitting(true);
    const outcome = await dispatch(loginAction({ username, password }));
    setSubmitting(false);
    const route = getRouteAfterLogin(outcome);
    if (route) navigationService.navigate(route);
  });

  return {
    email,
    setEmail,
    password,
    setPassword,
    isSubmitting,
    submit,
    hasGenerator,
    canSubmit: !isLoading && isFormValid,
    emailState: getEmailFieldState(email, t('login_error')),
    /** Logs what was typed into the field, but never the password. */
    trackInput: (option: 'email' | 'password') =>
      logEvent(
        actionEvent('input_access_login', {
          step: 'login_credentials',
          option,
          value: option === 'email' ? email : 'n/a',
        }),
      ),
    openSignUp: () => {
      logEvent(SELECT_LOGIN_SIGNUP);
      navigationService.navigate('RegisterEmail');
    },
  };
}
