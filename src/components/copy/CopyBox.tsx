import { TextView, type TextViewProps, type Theme, useThemeAwareObject } from '@zelto/norvela';
import type { ReactNode } from 'react';
import { Image, Pressable, StyleSheet, View } from 'react-native';
import { copyImg } from '@/assets/bitmaps/icons';
import { useCopy } from './useCopy';

type CopyBoxProps = {
  textStyle?: TextViewProps['style'];
  /** Label of the copy button. */
  copyText: string;
  disabled?: boolean;
} & (
  | { text?: string; onCopy?: undefined }
  /** `onCopy` has to copy the text and to confirm it to the user. */
  | { text?: ReactNode; onCopy: () => void }
);

/** Stands in for a missing text, so that the box keeps its height. */
const BLANK = ' '.repeat(6);

/** Box with a large text, such as a code, and a button that copies it. */
export function CopyBox({ text, textStyle, copyText, onCopy, disabled = false }: CopyBoxProps) {
  const styles = useThemeAwareObject(createStyles);
  const { copyWithAlert } = useCopy();
  const handleCopy = onCopy ?? (() => copyWithAlert(String(text ?? '')));
  return (
    <View style={styles.box}>
      <View style={styles.text}>
        <TextView fontSize="HeadelineM" fontType="Bold" style={textStyle}>
          {text ?? BLANK}
        </TextView>
      </View>
      <Pressable
        role="button"
        disabled={disabled}
        onPress={handleCopy}
        style={({ pressed }) => [styles.action, (pressed || disabled) && styles.faded]}
      >
        <Image source={copyImg} resizeMode="contain" alt="" style={styles.icon} />
        <TextView fontSize="BodyM" fontType="Bold" textColor="primary">
          {copyText}
        </TextView>
      </Pressable>
    </View>
  );
}

const createStyles = (theme: Theme) => {
  const lineColor = theme.violet[500];
  return StyleSheet.create({
    box: {
      alignSelf: 'center',
      width: '85%',
      borderWidth: 1,
      borderColor: lineColor,
      borderRadius: 12,
      backgroundColor: theme.bg.neutralLightest,
    },
    text: { padding: 30 },
    action: {
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'center',
      gap: 8,
      minHeight: 52,
      borderTopWidth: 1,
      borderColor: lineColor,
    },
    faded: { opacity: 0.5 },
    icon: { width: 17, height: 17 },
  });
};
