import { FontType, useButtonPress, useTheme } from '@zelto/norvela';
import type { ReactNode } from 'react';
import { Pressable, type StyleProp, StyleSheet, Text, type TextStyle, type ViewStyle } from 'react-native';

interface OutlineButtonProps {
  title: string;
  onPress: () => unknown;
  disabled?: boolean;
  icon?: ReactNode;
  /** Makes the text light, for dark and photo backgrounds. */
  opposite?: boolean;
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  testID?: string;
}

/** Text button without border or background. */
export function OutlineButton({
  title,
  onPress,
  disabled = false,
  icon,
  opposite = false,
  style,
  textStyle,
  testID,
}: OutlineButtonProps) {
  const { theme } = useTheme();
  const pressProps = useButtonPress(title, onPress);
  const activeColor = opposite ? theme.gray[50] : theme.textColor.primary;
  return (
    <Pressable
      testID={testID}
      role="button"
      disabled={disabled}
      {...pressProps}
      style={({ pressed }) => [styles.button, pressed && styles.pressed, style]}
    >
      {icon}
      <Text
        allowFontScaling={false}
        numberOfLines={1}
        style={[styles.title, { color: disabled ? theme.textColor.disabled : activeColor }, textStyle]}
      >
        {title}
      </Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    minHeight: 44,
  },
  pressed: { opacity: 0.6 },
  title: { fontFamily: FontType.Regular, fontSize: 16, textAlign: 'center', flexShrink: 1 },
});
