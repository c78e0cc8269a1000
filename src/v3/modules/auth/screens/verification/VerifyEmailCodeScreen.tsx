import { Loader, Spacing, TextView } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { navigationService, useRouteParams } from '@/app/shared/navigation';
import { ResendCode } from '@/components/identity/ResendCode';
import { Layout } from '@/components/Layout';
import { loginConstants } from '@/store/constants/loginConstants';
import type { AppDispatch } from '@/store/store';
import { CodeField, isFullCode } from '../../components/secondFactor/CodeField';
import { createEmailCodeToken } from '../../services/emailCodeToken';
import { completeLoginWithCode, sendEmailCodeAgain, setMethod } from '../../services/loginActions';
import { useCodeEntry } from '../../services/secondFactor/useCodeEntry';

/** The code from the login e-mail. Its last digit sends it. */
export default function VerifyEmailCodeScreen() {
  const { t } = useTranslation();
  const dispatch = useDispatch<AppDispatch>();
  const { email } = useRouteParams('VerifyEmailCodeScreen');
  const { code, change, refused, busy, submit } = useCodeEntry();

  const logIn = async (typed: string) => {
    const outcome = await dispatch(completeLoginWithCode(createEmailCodeToken(typed, email)));
    const accepted = outcome?.type === loginConstants.COMPLETE_LOGIN_WITH_CODE_SUCCESS;
    navigationService.navigate(accepted ? 'HomeLoader' : 'VerifyEmailCode');
    return accepted;
  };
  const type = (next: string) => {
    change(next);
    if (isFullCode(next)) submit(() => logIn(next));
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
        bottomComponent={<ResendCode onResend={() => dispatch(sendEmailCodeAgain(email))} />}
      >
        <TextView fontSize="SubheadlineM" textColor="neutralDark" style={styles.sent}>
          {`${t('email_with_code_we_sent_you_a_code')} ${email}`}
        </TextView>
        <CodeField code={code} onChange={type} wrong={refused} label={title} />
      </Layout>
      {busy && <Loader />}
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  sent: { marginBottom: Spacing.space24V },
});
