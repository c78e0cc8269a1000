import { Loader, NorvelaButton, Spacing, TextView } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { leavePublicScreen } from '@/app/shared/enterHome';
import { navigationService, useCloseScreen, useRouteParams } from '@/app/shared/navigation';
import { ResendCode } from '@/components/identity/ResendCode';
import { Layout } from '@/components/Layout';
import { loginConstants } from '@/store/constants/loginConstants';
import type { RootState } from '@/store/rootReducer';
import { type AppDispatch, store } from '@/store/store';
import { CodeField, isCodeComplete } from '../../components/secondFactor/CodeField';
import { completeOrRetryLogin, type LoginCompletion, retryLogin } from '../../services/completeOrRetryLogin';
import { getPendingCredentials } from '../../services/credentials';
import { createEmailCodeToken } from '../../services/emailCodeToken';
import { completeLoginWithCode, sendEmailCodeAgain, setMethod } from '../../services/loginActions';
import { useCodeEntry } from '../../services/secondFactor/useCodeEntry';

/** Screen that asks for the code from the login e-mail. Typing its last digit sends the code. */
export default function VerifyEmailCodeScreen() {
  const { t } = useTranslation();
  const dispatch = useDispatch<AppDispatch>();
  const { email } = useRouteParams('VerifyEmailCodeScreen');
  const isUnsent = useSelector(({ login }: RootState) => login.unsentTo === email);
  const { code, change, refused, busy, submit } = useCodeEntry();
  const closeScreen = useCloseScreen();

  /**
   * Opens the next screen. Returns true if the login is complete or the response was lost. Otherwise returns
   * false, which marks the code as wrong.
   */
  const openNextScreen = (completion: LoginCompletion) => {
    if (completion === 'unknown') return true;
    if (completion !== 'refused') navigationService.navigate(completion);
    else if (getPendingCredentials(store.getState().login)) closeScreen();
    else leavePublicScreen('Login');
    return completion === 'HomeLoader';
  };
  const logIn = async (typed: string) =>
    openNextScreen(
      await dispatch(completeOrRetryLogin(completeLoginWithCode(createEmailCodeToken(typed, email)))),
    );
  /**
   * Requests another code. If an earlier response was lost, the login may already be complete, and the back
   * end would send no code. The login itself is then sent again.
   */
  const resend = async () => {
    if (!store.getState().login.mayBeUsedUp) return dispatch(sendEmailCodeAgain(email));
    const completion = await dispatch(retryLogin());
    if (completion === 'unknown') {
      dispatch({ type: loginConstants.SEND_EMAIL_WITH_CODE_AGAIN_FAILURE, payload: { unsentTo: email } });
    }
    return openNextScreen(completion);
  };
  const handleChange = (next: string) => {
    change(next);
    if (isCodeComplete(next)) submit(() => logIn(next));
  };
  const leave = () => {
    dispatch(setMethod(null));
    navigationService.goBack();
  };

  const title = t('email_with_code_insert_the_code_to_login');
  return (
    <View style={styles.screen}>
      <Layout
        title={title}
        onPressHeaderBtn={leave}
        bottomComponent={
          <>
            {/* Shown if the code was sent automatically but the response was lost. */}
            {isCodeComplete(code) && !busy && !refused && (
              <NorvelaButton
                buttonType="PRIMARY"
                buttonSize="LARGE"
                text={t('continue')}
                onPress={() => submit(logIn)}
              />
            )}
            <ResendCode onResend={resend} isUnsent={isUnsent} />
          </>
        }
      >
        <TextView fontSize="SubheadlineM" textColor="neutralDark" style={styles.sent}>
          {`${t('email_with_code_we_sent_you_a_code')} ${email}`}
        </TextView>
        <CodeField code={code} onChange={handleChange} wrong={refused} label={title} />
      </Layout>
      {busy && <Loader />}
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  sent: { marginBottom: Spacing.space24V },
});
