import { Input, type InputProps } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { StyleSheet } from 'react-native';

interface EmailFieldProps {
  email: string;
  inputState?: InputProps['inputState'];
  onChange: (email: string) => void;
  onSubmit: () => void;
}

export function EmailField({ email, inputState, onChange, onSubmit }: EmailFieldProps) {
  const { t } = useTranslation();
  return (
    <Input
      label={t('email')}
      testID="input-email"
      inputState={inputState}
      onChangeText={onChange}
      style={styles.field}
      textInputProps={{
        value: email,
        keyboardType: 'email-address',
        autoComplete: 'email',
        // iOS saves the new password together with this username.
        textContentType: 'username',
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
