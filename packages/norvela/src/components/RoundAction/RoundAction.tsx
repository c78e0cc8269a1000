import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { TextView } from '../../text/TextView';
import type { Theme } from '../../theme/palettes';
import { useTheme, useThemeAwareObject } from '../../theme/ThemeProvider';
import { Spacing } from '../../tokens/spacing';
import type { ButtonIcon } from '../NorvelaButton/NorvelaButton';
import { useButtonPress } from '../presses/useButtonPress';

const ICON_SIZE = 24;

export interface RoundActionProps {
  title: string;
  icon?: ButtonIcon;
  /** If it returns a promise, the button can't be pressed again until the promise has settled. */
  onPress?: () => unknown;
  disabled?: boolean;
  testID?: string;
  /** Can set a width other than a quarter of the row. */
  style?: StyleProp<ViewStyle>;
}

/** Button with an icon above its title, four to a row. Both the icon and the title can be pressed. */
export function RoundAction({ title, icon, onPress, disabled = false, testID, style }: RoundActionProps) {
  const { theme } = useTheme();
  const themedStyles = useThemeAwareObject(createStyles);
  const pressProps = useButtonPress(title, onPress);
  return (
    <Pressable
      role="button"
      aria-label={title}
      testID={testID}
      disabled={disabled}
      {...pressProps}
      style={({ pressed }) => [styles.action, style, pressed && styles.pressed]}
    >
      <View style={[themedStyles.tile, disabled && themedStyles.off]}>
        {icon?.(ICON_SIZE, theme.textColor[disabled ? 'disabled' : 'primary'])}
      </View>
      <TextView
        fontSize="BodyS"
        fontType="Medium"
        textColor={disabled ? 'disabled' : 'neutralDark'}
        style={styles.title}
      >
        {title}
      </TextView>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  action: { width: '25%', alignItems: 'center', gap: Spacing.space8V, paddingHorizontal: 2 },
  /** Full width, so that a long word breaks instead of overlapping the next title. */
  title: { alignSelf: 'stretch' },
  pressed: { opacity: 0.6 },
});

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    tile: {
      width: 50,
      height: 50,
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: 21,
      backgroundColor: theme.bg.primaryLighter,
    },
    off: { backgroundColor: theme.bg.disabled },
  });
