import { InputPassword, Spacing } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { RuleChip } from '@/components/inputs/RuleChip';
import { checkPassword } from '../../services/passwordRules';

interface NewPasswordInputProps {
  password: string;
  onChangePassword: (password: string) => void;
  onSubmitEditing: () => void;
}

/** Field for a new password, with the password rules below it. Each rule shows whether it is met. */
export function NewPasswordInput({ password, onChangePassword, onSubmitEditing }: NewPasswordInputProps) {
  const { t } = useTranslation();

  return (
    <View style={styles.box}>
      <InputPassword
        label={t('password')}
        testID="input-password"
        onChangeText={onChangePassword}
        textInputProps={{
          value: password,
          autoFocus: true,
          autoComplete: 'new-password',
          returnKeyType: 'done',
          onSubmitEditing,
        }}
      />
      <View style={styles.rules}>
        {checkPassword(password).map(({ titleKey, isMet }) => (
          <RuleChip key={titleKey} rule={t(titleKey)} text={password} isMet={isMet} size="Small" />
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  box: { width: '100%' },
  rules: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, marginTop: Spacing.space16V },
});
