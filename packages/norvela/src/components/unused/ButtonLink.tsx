import { memo } from 'react';
import { Pressable, StyleSheet, View, type ViewProps } from 'react-native';
import { TextView, type TextViewProps } from '../../text/TextView';
import { useTheme } from '../../theme/ThemeProvider';
import { Spacing } from '../../tokens/spacing';

export interface ButtonLinkProps extends ViewProps {
  text?: string;
  /** Replaces the default text properties completely, and isn't merged with them. */
  textProps?: Pick<TextViewProps, 'fontSize' | 'fontType' | 'textAlign'>;
  onPress?: () => void;
  /** Dims the label. `onPress` is still called, so that the caller can explain why nothing happens. */
  disabled?: boolean;
}

const labelDefaults = { fontSize: 'SubheadlineM', fontType: 'Bold', textAlign: 'Center' } as const;

export const ButtonLink = memo(function ButtonLink({
  text,
  textProps = labelDefaults,
  onPress,
  disabled = false,
  style,
  ...rest
}: ButtonLinkProps) {
  const { theme } = useTheme();
  return (
    <View aria-disabled={disabled} style={[styles.frame, style]} {...rest}>
      <Pressable
        role="button"
        hitSlop={2}
        onPress={() => onPress?.()}
        style={({ pressed }) => [
          styles.frame,
          { backgroundColor: pressed ? theme.bg.primaryLightest : theme.transparent },
        ]}
      >
        <TextView {...textProps} textColor={disabled ? 'disabled' : 'primaryDark'} style={styles.label}>
          {text}
        </TextView>
      </Pressable>
    </View>
  );
});

const styles = StyleSheet.create({
  frame: { height: 40, borderRadius: 25, justifyContent: 'center' },
  label: { marginHorizontal: Spacing.space16H },
});
