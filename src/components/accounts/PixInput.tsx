import { Input } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { layOut, maskOf, type PixTypeName, pixTypesConfig, readPixKey } from '@/money/accounts/pixKeys';
import { clipboard } from '@/platform/clipboard';

interface PixInputProps {
  type: PixTypeName;
  /** The key without what its mask adds. */
  value: string;
  onChangeText: (key: string) => void;
  inputState: { type: 'Default' | 'Error'; text?: string };
}

/** A Pix key of one kind, typed or pasted. */
export function PixInput({ type, value, onChangeText, inputState }: PixInputProps) {
  const { t } = useTranslation();
  const { keyboardType, labelKey } = pixTypesConfig[type];
  const mask = maskOf(type, value);
  return (
    <Input
      key={type}
      testID="input-pix"
      label={t(labelKey)}
      inputState={inputState}
      icon="ContentPaste"
      iconColor="primary"
      onPressIcon={async () => {
        const text = await clipboard.read(true).catch(() => '');
        if (text) onChangeText(readPixKey(type, text));
      }}
      textInputProps={{
        value: mask ? layOut(mask, value) : value,
        placeholder: mask ? layOut(mask, '0'.repeat(11)) : undefined,
        keyboardType,
        returnKeyType: 'next',
        autoFocus: true,
        autoCorrect: false,
        autoCapitalize: 'none',
      }}
      onChangeText={(text) => onChangeText(readPixKey(type, text))}
    />
  );
}
