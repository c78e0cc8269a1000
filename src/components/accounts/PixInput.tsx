import { Input } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import {
  cleanPixKeyInput,
  detectPixType,
  formatWithMask,
  getPixMask,
  type PixTypeName,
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

/** As many digits as a CPF or a mobile number has, to show the mask in an empty field. */
const SAMPLE_DIGITS = '0'.repeat(11);

/** Text field for a Pix key of one type, which can be typed or pasted. */
export function PixInput({ type, value, onChangeType, onChangeText, inputState }: PixInputProps) {
  const { t } = useTranslation();
  const { keyboardType, labelKey } = pixTypesConfig[type];
  const mask = getPixMask(type, value);
  const maskedKey = mask ? formatWithMask(mask, value) : value;

  const handleChangeText = (text: string) => {
    // One typed character never changes the type: that would replace the field while the customer types.
    const isTyped = text.slice(0, -1) === maskedKey;
    const pastedType = isTyped ? undefined : detectPixType(text);
    const newType = pastedType ?? type;
    if (newType !== type) onChangeType(newType);
    onChangeText(cleanPixKeyInput(newType, text));
  };
  const handlePaste = async () => {
    const text = await clipboard.read(true).catch(() => '');
    if (text) handleChangeText(text);
  };

  return (
    <Input
      key={type}
      testID="input-pix"
      accessibilityLabel={t(labelKey)}
      inputState={inputState}
      icon="ContentPaste"
      iconColor="primary"
      iconTestID="cashout-pix-button-paste"
      onPressIcon={handlePaste}
      textInputProps={{
        value: maskedKey,
        placeholder: mask ? formatWithMask(mask, SAMPLE_DIGITS) : undefined,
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
