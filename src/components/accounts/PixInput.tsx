import { Input } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import {
  cleanPixKeyInput,
  formatWithMask,
  maskOf,
  type PixTypeName,
  pixTypeOf,
  pixTypesConfig,
} from '@/money/accounts/pixKeys';
import { clipboard } from '@/platform/clipboard';

interface PixInputProps {
  type: PixTypeName;
  /** The key without the characters that the mask adds. */
  value: string;
  /** Called when the pasted text is a key of another type. */
  onChangeType: (type: PixTypeName) => void;
  onChangeText: (key: string) => void;
  inputState: { type: 'Default' | 'Error'; text?: string };
}

/** Text field for a Pix key of one type, which can be typed or pasted. */
export function PixInput({ type, value, onChangeType, onChangeText, inputState }: PixInputProps) {
  const { t } = useTranslation();
  const { keyboardType, labelKey } = pixTypesConfig[type];
  const mask = maskOf(type, value);
  const shown = mask ? formatWithMask(mask, value) : value;
  const handleChangeText = (text: string) => {
    // One typed character never changes the type: that would replace the field while the customer types.
    const isTyped = text.slice(0, -1) === shown;
    const kind = (isTyped ? undefined : pixTypeOf(text)) ?? type;
    if (kind !== type) onChangeType(kind);
    onChangeText(cleanPixKeyInput(kind, text));
  };
  return (
    <Input
      key={type}
      testID="input-pix"
      label={t(labelKey)}
      inputState={inputState}
      icon="ContentPaste"
      iconColor="primary"
      iconTestID="cashout-pix-button-paste"
      onPressIcon={async () => {
        const text = await clipboard.read(true).catch(() => '');
        if (text) handleChangeText(text);
      }}
      textInputProps={{
        value: shown,
        placeholder: mask ? formatWithMask(mask, '0'.repeat(11)) : undefined,
        keyboardType,
        returnKeyType: 'next',
        autoFocus: true,
        autoCorrect: false,
        autoCapitalize: 'none',
      }}
      onChangeText={handleChangeText}
    />
  );
}
