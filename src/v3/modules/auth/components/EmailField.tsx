import { Input } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { StyleSheet } from 'react-native';
import { isValidEmail } from '@/lib/core/appHelpers';
import { cleanTyped } from '@/lib/core/strings';

interface EmailFieldProps {
  email: string;
  onChange: (email: string) => void;
  onSubmit: () => void;
}

/** The address as it is sent; nothing while it can't be one. People type and paste blanks around it. */
export const addressIn = (typed: string): string | undefined =>
  isValidEmail(cleanTyped(typed)) ? cleanTyped(typed) : undefined;

/** An empty field isn't wrong yet. */
export function emailState(typed: string, text: string) {
  if (addressIn(typed)) return { type: 'Success' } as const;
  return cleanTyped(typed) ? ({ type: 'Error', text } as const) : ({ type: 'Default' } as const);
}

export function EmailField({ email, onChange, onSubmit }: EmailFieldProps) {
  const { t } = useTranslation();
  return (
    <Input
      label={t('email')}
      testID="input-email"
      inputState={emailState(email, t('email_invalid'))}
      onChangeText={onChange}
      style={styles.field}
      textInputProps={{
        value: email,
        keyboardType: 'email-address',
        autoComplete: 'email',
        autoCorrect: false,
        autoFocus: true,
        returnKeyType: 'done',
        submitBehavior: 'submit',
        onSubmitEditing: onSubmit,
      }}
    />
  );
}

const styles = StyleSheet.create({ field: { width: '100%' } });
