import { NorvelaSvg, type NorvelaSvgName, type Theme, useTheme, useThemeAwareObject } from '@zelto/norvela';
import { Pressable, StyleSheet } from 'react-native';

interface TinyButtonProps {
  icon: NorvelaSvgName;
  /** Accessibility label: what the button does. */
  label: string;
  handlerFunction: () => void;
  testID?: string;
}

const ICON_SIZE = 18;
const BUTTON_SIZE = 34;
const TOUCH_TARGET_SIZE = 44;

/** Small icon button with a coloured background. */
export function TinyButton({ icon, label, handlerFunction, testID }: TinyButtonProps) {
  const { theme } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  return (
    <Pressable
      role="button"
      aria-label={label}
      testID={testID}
      hitSlop={(TOUCH_TARGET_SIZE - BUTTON_SIZE) / 2}
      onPress={handlerFunction}
      style={({ pressed }) => [styles.chip, pressed && styles.pressed]}
    >
      <NorvelaSvg name={icon} width={ICON_SIZE} height={ICON_SIZE} color={{ fill: theme.stroke.primary }} />
    </Pressable>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    chip: {
      width: BUTTON_SIZE,
      height: BUTTON_SIZE,
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: 14,
      backgroundColor: theme.bg.primaryLighter,
    },
    pressed: { backgroundColor: theme.bg.primaryLight },
  });
