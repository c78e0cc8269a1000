import { useIsFocused } from '@react-navigation/native';
import {
  getAnimations,
  Input,
  InputPassword,
  Loader,
  Lottie,
  NorvelaButton,
  NorvelaSvg,
  Spacing,
  TextView,
  type Theme,
  useThemeAwareObject,
} from '@zelto/norvela';
import { type ComponentRef, useRef } from 'react';
import { useTranslation } from 'react-i18next';
import { Platform, StyleSheet, type TextInput, View } from 'react-native';
import { navigationService, useRouteParams } from '@/app/shared/navigation';
import { Layout } from '@/components/Layout';
import { useBackKeyOverride } from '@/components/useBackKeyOverride';
import { useLogin } from './useLogin';

function getWelcomeKey(emailConfirmed: boolean, resetPassword: boolean): string {
  if (resetPassword) return 'password_reset_success';
  return emailConfirmed ? 'email_confirm_success' : 'login_welcome_speech';
}

export default function Login() {
  const { t } = useTranslation();
  const styles = useThemeAwareObject(createStyles);
  const { emailConfirmed = false, resetPassword = false } = useRouteParams('Login') ?? {};
  const login = useLogin(emailConfirmed);
  // In a browser the fields are rendered only while this screen is focused. If they stayed rendered below the
  // sign-up screens, the browser would fill them in and offer to replace the stored password with that of the
  // new account.
  const shouldRenderFields = useIsFocused() || Platform.OS !== 'web';
  useBackKeyOverride();

  return (
    <View style={styles.screen}>
      <Layout
        showBack={false}
        bottomComponent={
          <>
            <NorvelaButton
              buttonType="PRIMARY"
              buttonSize="LARGE"
              text={t('login')}
              disabled={!login.canSubmit}
              onPress={login.submit}
              testID="btn-login"
            />
            {login.hasGenerator && (
              <View style={styles.generator}>
                <NorvelaButton
                  buttonType="SECONDARY"
                  buttonSize="LARGE"
                  text={t('check_token_generator')}
                  showIcon
                  icon={(size, fill) => (
                    <NorvelaSvg name="Lock" width={size} height={size} color={{ fill }} />
                  )}
                  onPress={() => navigationService.navigate('TokenGenerator')}
                />
              </View>
            )}
          </>
        }
      >
        <View style={styles.register}>
          <NorvelaButton
            buttonType="SECONDARY"
            buttonSize="MEDIUM"
            text={t('login_register')}
            onPress={login.openSignUp}
          />
        </View>
        <View style={styles.greeting}>
          <Lottie
            lottieProps={{ source: getAnimations('Pig'), autoPlay: true, loop: false, style: styles.pig }}
          />
          <TextView fontType="Bold" fontSize="HeadlineL" isHeading>
            {t(getWelcomeKey(emailConfirmed, resetPassword))}
          </TextView>
        </View>
        {shouldRenderFields && <LoginFields login={login} />}
        <View style={styles.forgotten}>
          <NorvelaButton
            buttonType="TEXT_LINK"
            buttonSize="LARGE"
            text={t('did_you_forget_your_password_question')}
            onPress={() => navigationService.navigate('ResetPassword')}
          />
        </View>
      </Layout>
      {login.isSubmitting && (
        <View style={styles.loader}>
          <Loader width={100} height={100} />
        </View>
      )}
    </View>
  );
}

function LoginFields({ login }: { login: ReturnType<typeof useLogin> }) {
  const { t } = useTranslation();
  const styles = useThemeAwareObject(createStyles);
  const passwordField = useRef<ComponentRef<typeof TextInput>>(null);

  return (
    <View style={styles.fields}>
      <Input
        label={t('login_mail')}
        testID="input-email"
        accessibilityLabel={t('login_mail')}
        inputState={login.emailState}
        style={styles.email}
        onChangeText={login.setEmail}
        textInputProps={{
          value: login.email,
          placeholder: t('login_input_placeholder_username'),
          keyboardType: 'email-address',
          autoCapitalize: 'none',
          autoComplete: 'username',
          autoCorrect: false,
          // In a browser the field is mounted again when the customer returns to this screen. It takes the
          // focus only if no address was typed.
          autoFocus: login.email === '',
          returnKeyType: 'next',
          submitBehavior: 'submit',
          onSubmitEditing: () => passwordField.current?.focus(),
          onBlur: () => login.trackInput('email'),
        }}
      />
      <InputPassword
        label={t('password')}
        testID="input-password"
        accessibilityLabel={t('password')}
        onChangeText={login.setPassword}
        textInputProps={{
          ref: passwordField,
          value: login.password,
          placeholder: t('login_input_placeholder_password'),
          autoComplete: 'current-password',
          returnKeyType: 'done',
          onSubmitEditing: login.submit,
          onBlur: () => login.trackInput('password'),
        }}
      />
    </View>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    screen: { flex: 1, backgroundColor: theme.bg.base },
    register: { alignSelf: 'flex-end', marginTop: Spacing.space16V },
    /** Takes up the height that the form leaves free, so that the fields are next to the login button. */
    greeting: {
      flexGrow: 1,
      alignItems: 'center',
      justifyContent: 'center',
      gap: Spacing.space12V,
      paddingBottom: Spacing.space24V,
    },
    pig: { width: 150, height: 150 },
    fields: { width: '100%', gap: Spacing.space12V },
    /** Leaves room for the error message, so that the layout doesn't move while the address is typed. */
    email: { minHeight: 68 },
    forgotten: { alignSelf: 'flex-end', marginTop: Spacing.space8V },
    generator: {
      width: '100%',
      marginTop: Spacing.space16V,
      paddingTop: Spacing.space16V,
      borderTopWidth: StyleSheet.hairlineWidth,
      borderTopColor: theme.stroke.neutralLighter,
    },
    loader: {
      ...StyleSheet.absoluteFill,
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: theme.bg.base,
      opacity: 0.9,
    },
  });
