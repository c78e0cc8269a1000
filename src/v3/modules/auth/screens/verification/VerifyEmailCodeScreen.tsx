import { Loader, Spacing, TextView } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { leavePublicScreen } from '@/app/shared/enterHome';
import { navigationService, useCloseScreen, useRouteParams } from '@/app/shared/navigation';
import { ResendCode } from '@/components/identity/ResendCode';
import { Layout } from '@/components/Layout';
import { loginConstants } from '@/store/constants/loginConstants';
import type { RootState } from '@/store/rootReducer';
import { store } from '@/store/store';
import { useAppDispatch } from '@/store/useAppDispatch';
import { CodeField, isCodeComplete } from '../../components/secondFactor/CodeField';
import { completeOrRetryLogin, type LoginCompletion, retryLogin } from '../../services/completeOrRetryLogin';
import { getPendingCredentials } from '../../services/credentials';
import { createEmailCodeToken } from '../../services/emailCodeToken';
import { completeLoginWithCode, sendEmailCodeAgain } from '../../services/loginEmailActions';
import { useCodeEntry } from '../../services/secondFactor/useCodeEntry';
import { setMethod } from '../../services/secondFactorCodeActions';

/** Screen that asks for the code from the login e-mail. Typing its last digit sends the code. */
export default function VerifyEmailCodeScreen() {
  const { t } = useTranslation();
  const dispatch = useAppDispatch();
  const { email } = useRouteParams('VerifyEmailCodeScreen');
  const isUnsent = useSelector(({ login }: RootState) => login.unsentTo === email);
  const { code, changeCode, isRefused, isBusy, submit } = useCodeEntry();
  const closeScreen = useCloseScreen();

  const title = t('email_with_code_insert_the_code_to_login');

  /**
   * Opens the next screen. Returns true if the login is complete or the response was lost. Otherwise returns
   * false, which marks the code as wrong.
   */
  const openNextScreen = (completion: LoginCompletion) => {
    if (completion === 'unknown') {
      // Opens nothing, because the customer may have cancelled the login and gone elsewhere meanwhile.
      closeScreen();
      return true;
    }
    if (completion === 'refused') {
      if (getPendingCredentials(store.getState().login)) closeScreen();
      else leavePublicScreen('Login');
      return false;
    }
    navigationService.navigate(completion);
    return completion === 'HomeLoader';
  };

  const logIn = async (enteredCode: string) => {
    const token = createEmailCodeToken(enteredCode, email);
    const completion = await dispatch(completeOrRetryLogin(completeLoginWithCode(token)));
    return openNextScreen(completion);
  };

  /**
   * Requests another code. If an earlier response was lost, the login may already be complete, and the back
   * end would send no code. The login itself is then sent again.
   */
  const handleResend = async () => {
    if (!store.getState().login.mayBeUsedUp) return dispatch(sendEmailCodeAgain(email));
    const completion = await dispatch(retryLogin());
    if (completion !== 'unknown') return openNextScreen(completion);
    return dispatch({
      type: loginConstants.SEND_EMAIL_WITH_CODE_AGAIN_FAILURE,
      payload: { unsentTo: email },
    });
  };

  const handleChange = (newCode: string) => {
    changeCode(newCode);
    // `submit` itself only knows the code of the last render.
    if (isCodeComplete(newCode)) submit(() => logIn(newCode));
  };

  const handleBack = () => {
    dispatch(setMethod(null));
    navigationService.goBack();
  };

  return (
    <View style={styles.screen}>
      <Layout
        title={title}
        onPressHeaderBtn={handleBack}
        bottomComponent={<ResendCode onResend={handleResend} isUnsent={isUnsent} />}
      >
        <TextView fontSize="SubheadlineM" textColor="neutralDark" style={styles.sent}>
          {`${t('email_with_code_we_sent_you_a_code')} ${email}`}
        </TextView>
        <CodeField code={code} onChange={handleChange} isRefused={isRefused} label={title} />
      </Layout>
      {isBusy && <Loader />}
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  sent: { marginBottom: Spacing.space24V },
});
