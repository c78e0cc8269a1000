import { InputPassword, Spacing } from '@zelto/norvela';
import { type ComponentProps, type ReactNode, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { Step } from '@/components/Step';
import { isValidPassword } from '../../services/passwordRules';
import { FieldError } from '../FieldError';
import { NewPasswordInput } from './NewPasswordInput';
import type { PasswordStepProps } from './PasswordSteps';

interface PageProps {
  title: string;
  children: ReactNode;
  canContinue: boolean;
  onContinue: () => void;
}

function Page({ title, children, canContinue, onContinue }: PageProps) {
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

interface FieldProps extends ComponentProps<typeof InputPassword> {
  autoComplete: 'current-password' | 'new-password';
  onSubmit: () => void;
  error?: string;
}

function Field({ autoComplete, onSubmit, error, ...input }: FieldProps) {
  return (
    <View style={styles.field}>
      <InputPassword
        {...input}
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
  const [password, setPassword] = useState<string>();
  const next = () => {
    if (password) onPressNext({ old_password: password });
  };
  return (
    <Page title={t('actual_password_title')} canContinue={Boolean(password)} onContinue={next}>
      <Field
        label={t('password')}
        testID="input-password"
        autoComplete="current-password"
        onChangeText={setPassword}
        onSubmit={next}
        error={password === '' ? t('required_input_error') : undefined}
      />
    </Page>
  );
}

export function NewPasswordStep({ onPressNext }: PasswordStepProps) {
  const { t } = useTranslation();
  const [password, setPassword] = useState('');
  const isGood = isValidPassword(password);
  const next = () => {
    if (isGood) onPressNext({ password });
  };
  return (
    <Page title={t('enter_the_password')} canContinue={isGood} onContinue={next}>
      <NewPasswordInput password={password} onChangePassword={setPassword} onSubmitEditing={next} />
    </Page>
  );
}

export function RepeatPasswordStep({ data, onPressNext }: PasswordStepProps) {
  const { t } = useTranslation();
  const [repeated, setRepeated] = useState('');
  const matches = repeated === data.password;
  const next = () => {
    if (matches) onPressNext({ password_repeat: repeated });
  };
  return (
    <Page title={t('enter_the_password')} canContinue={matches} onContinue={next}>
      <Field
        label={t('enter_password_again')}
        testID="input-repeat-pass"
        autoComplete="new-password"
        onChangeText={setRepeated}
        onSubmit={next}
        error={repeated !== '' && !matches ? t('password_does_not_match') : undefined}
      />
    </Page>
  );
}

const styles = StyleSheet.create({ field: { width: '100%', gap: Spacing.space8V } });
