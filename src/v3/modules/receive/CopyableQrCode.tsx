import { Chip, Spacing } from '@zelto/norvela';
import { type ReactNode, useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Pressable, StyleSheet } from 'react-native';
import { useCopy } from '@/components/copy/useCopy';

const COPIED_LABEL_MS = 2000;

/** QR code whose text is copied when the code is pressed. A label confirms that for a moment. */
export function CopyableQrCode({ text, children }: { text: string; children: ReactNode }) {
  const { t } = useTranslation();
  const { copyWithToast } = useCopy();
  const [isCopied, setCopied] = useState(false);
  useEffect(() => {
    if (!isCopied) return undefined;
    const timer = setTimeout(() => setCopied(false), COPIED_LABEL_MS);
    return () => clearTimeout(timer);
  }, [isCopied]);

  const handleCopy = async () => setCopied(await copyWithToast(text));

  return (
    <Pressable
      role="button"
      testID="btn-receive-copy-qr"
      onPress={handleCopy}
      style={({ pressed }) => [styles.code, pressed && styles.pressed]}
    >
      {isCopied ? (
        <Chip status="Success" title={t('copied')} />
      ) : (
        <Chip status="Info" title={t('receive_crypto_qr_data_title')} />
      )}
      {children}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  code: { alignItems: 'center', gap: Spacing.space12V },
  pressed: { transform: [{ scale: 0.9 }] },
});
