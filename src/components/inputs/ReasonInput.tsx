import { Input, TextView } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { View } from 'react-native';

const MAX_LENGTH = 35;

/** Text field for the purpose of a Lightning payment. */
export function ReasonInput({ value, onChange }: { value: string; onChange: (text: string) => void }) {
  const { t } = useTranslation();
  const label = t('receibe_crypto_ln_input_reason_placeholder');
  return (
    <View>
      <Input
        testID="create-invoice-reason"
        accessibilityLabel={label}
        checkPass={false}
        onChangeText={onChange}
        textInputProps={{ value, placeholder: label, maxLength: MAX_LENGTH }}
      />
      <TextView fontSize="BodyS" textColor="neutralLight" textAlign="Right">
        {value.length}/{t('receive_crypto_reason_max_characters', { max_chars: MAX_LENGTH })}
      </TextView>
    </View>
  );
}
