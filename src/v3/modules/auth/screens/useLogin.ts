import { useExclusivePress } from '@zelto/norvela';
import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useDispatch, useSelector } from 'react-redux';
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
import { cleanInput } from '@/lib/core/strings';
import { emailState, parseEmail } from '@/lib/core/typedEmail';
import { composeValidators, requiredInput, validatePassword } from '@/lib/core/validators';
import { sessionRecording } from '@/platform/sessionRecording';
import { loginConstants } from '@/store/constants/loginConstants';
import type { RootState } from '@/store/rootReducer';
import type { AppDispatch } from '@/store/store';
import { loginAction, setUsername } from '../services/loginActions';
import { routeAfterLogin } from '../services/loginRoute';
import { totpService } from '../services/totpService';

/** Holds the fields of the login form, tells whether they can be sent, and opens the screen that follows. */
export function useLogin(emailConfirmed: boolean) {
  const { t } = useTranslation();
  const dispatch = useDispatch<AppDispatch>();
  const isLoading = useSelector((state: RootState) => state.login.isLoading);
  const hasGenerator = useSelector(({ totp, keychain }: RootState) =>
    Boolean(totpService.getGenerator(totp, keychain, null, false)),
  );
  const [email, setEmail] = useState('');
  const [password, setPassword] = useState('');
  const [submitting, setSubmitting] = useState(false);

  useEffect(() => {
    sessionRecording.startRecording();
    logEvent(emailConfirmed ? VIEW_LOGIN_EMAIL : VIEW_FIRST_LOGIN);
  }, [emailConfirmed]);

  // The screens of a login that waits for a code or a link lie above this form. When the form is unmounted,
  // they are gone too, so the login is cancelled.
  useEffect(() => () => void dispatch({ type: loginConstants.ATTEMPT_DROPPED }), [dispatch]);

  const passwordErrors = composeValidators([
    requiredInput(password, t('required_input_error')),
    validatePassword(password, t('password_invalid')),
  ]);

  const { run: submit } = useExclusivePress(async () => {
    logEvent(emailConfirmed ? SELECT_LOGIN_CONTINUE : SELECT_FIRST_LOGIN_CONTINUE);
    const username = cleanInput(email);
    dispatch(setUsername(username));
    setSubmitting(true);
    const route = routeAfterLogin(await dispatch(loginAction({ username, password })));
    setSubmitting(false);
    if (route) navigationService.navigate(route);
  });

  return {
    email,
    setEmail,
    password,
    setPassword,
    submitting,
    submit,
    hasGenerator,
    canSubmit: !isLoading && parseEmail(email) !== undefined && passwordErrors.length === 0,
    emailState: emailState(email, t('login_error')),
    /** Logs what was typed into the field, but never the password. */
    trackInput: (option: 'email' | 'password') =>
      logEvent(
        actionEvent('input_access_login', {
          step: 'login_credentials',
          option,
          value: option === 'email' ? email : 'n/a',
        }),
      ),
    register: () => {
      logEvent(SELECT_LOGIN_SIGNUP);
      navigationService.navigate('RegisterEmail');
    },
  };
}
