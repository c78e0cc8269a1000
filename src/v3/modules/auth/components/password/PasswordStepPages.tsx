import { InputPassword, Spacing } from '@zelto/norvela';
import { type ComponentProps, type ReactNode, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { Step } from '@/components/Step';
import { isValidPassword } from '../../services/passwordRules';
import { FieldError } from '../FieldError';
import { NewPasswordInput } from './NewPasswordInput';
import type { PasswordStepProps } from './PasswordSteps';

interface PasswordPageProps {
  title: string;
  children: ReactNode;
  canContinue: boolean;
  onContinue: () => void;
}

function PasswordPage({ title, children, canContinue, onContinue }: PasswordPageProps) {
  const { t } = useTranslation();
  return (
    <Step
      title={title}
      buttonTitle={t('continue')}
      buttonDisabled={!canContinue}
      onPressNext={onContinue}
      primaryButtonTestId="btn-next"
    >
      {children}
    </Step>
  );
}

interface PasswordFieldProps extends ComponentProps<typeof InputPassword> {
  autoComplete: 'current-password' | 'new-password';
  onSubmit: () => void;
  error?: string;
}

function PasswordField({ autoComplete, onSubmit, error, ...inputProps }: PasswordFieldProps) {
  return (
    <View style={styles.field}>
      <InputPassword
        {...inputProps}
        textInputProps={{
          autoFocus: true,
          autoComplete,
          // Not `newPassword`: when the customer repeats the new password, iOS has already saved it, and
          // would suggest another one.
          textContentType: 'password',
          returnKeyType: 'next',
          submitBehavior: 'submit',
          onSubmitEditing: onSubmit,
        }}
      />
      {error && <FieldError textAlign="Left">{error}</FieldError>}
    </View>
  );
}

export function OldPasswordStep({ onPressNext }: PasswordStepProps) {
  const { t } = useTranslation();
  // Undefined until something is typed, so that the empty field isn't an error yet.
  const [password, setPassword] = useState<string>();

  const handleContinue = () => {
    if (password) onPressNext({ old_password: password });
  };

  return (
    <PasswordPage
      title={t('actual_password_title')}
      canContinue={Boolean(password)}
      onContinue={handleContinue}
    >
      <PasswordField
        label={t('password')}
        testID="input-password"
        autoComplete="current-password"
        onChangeText={setPassword}
        onSubmit={handleContinue}
        error={password === '' ? t('required_input_error') : undefined}
      />
    </PasswordPage>
  );
}

export function NewPasswordStep({ onPressNext }: PasswordStepProps) {
  const { t } = useTranslation();
  const [password, setPassword] = useState('');
  const isValid = isValidPassword(password);

  const handleContinue = () => {
    if (isValid) onPressNext({ password });
  };

  return (
    <PasswordPage title={t('enter_the_password')} canContinue={isValid} onContinue={handleContinue}>
      <NewPasswordInput password={password} onChangePassword={setPassword} onSubmitEditing={handleContinue} />
    </PasswordPage>
  );
}

export function RepeatPasswordStep({ data, onPressNext }: PasswordStepProps) {
  const { t } = useTranslation();
  const [repeatedPassword, setRepeatedPassword] = useState('');
  const isMatch = repeatedPassword === data.password;

  const handleContinue = () => {
    if (isMatch) onPressNext({ password_repeat: repeatedPassword });
  };

  return (
    <PasswordPage title={t('enter_the_password')} canContinue={isMatch} onContinue={handleContinue}>
      <PasswordField
        label={t('enter_password_again')}
        testID="input-repeat-pass"
        autoComplete="new-password"
        onChangeText={setRepeatedPassword}
        onSubmit={handleContinue}
        error={repeatedPassword !== '' && !isMatch ? t('password_does_not_match') : undefined}
      />
    </PasswordPage>
  );
}

const styles = StyleSheet.create({ field: { width: '100%', gap: Spacing.space8V } });
