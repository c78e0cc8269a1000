import { TextView, type Theme, useThemeAwareObject } from '@zelto/norvela';
import { Image, Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { checkVioletOff, checkVioletOn } from '@/assets/bitmaps/icons';

export interface CheckBoxLightProps {
  title: string;
  subtitle?: string;
  checked?: boolean;
  checkBoxChangedCallback: (checked: boolean) => void;
  style?: StyleProp<ViewStyle>;
}

/** Card with a title, an optional subtitle and a check mark. */
export function CheckBoxLight({
  title,
  subtitle,
  checked = false,
  checkBoxChangedCallback,
  style,
}: CheckBoxLightProps) {
  const styles = useThemeAwareObject(createStyles);
  const toggle = () => checkBoxChangedCallback(!checked);
  return (
    <Pressable
      role="checkbox"
      aria-checked={checked}
      onPress={toggle}
      style={({ pressed }) => [styles.card, checked && styles.selected, pressed && styles.pressed, style]}
    >
      <View style={styles.texts}>
        <TextView fontSize="SubheadlineM" fontType="Bold" textColor="neutralDark" textAlign="Left">
          {title}
        </TextView>
        {subtitle ? (
          <TextView fontSize="BodyS" fontType="Bold" textColor="neutralLight" textAlign="Left">
            {subtitle}
          </TextView>
        ) : null}
      </View>
      <Image source={checked ? checkVioletOn : checkVioletOff} alt="" style={styles.mark} />
    </Pressable>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    card: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: 12,
      width: '100%',
      marginTop: 12,
      padding: 16,
      borderWidth: 1,
      borderRadius: 12,
      borderColor: theme.stroke.neutralLighter,
      backgroundColor: theme.bg.neutralLightest,
    },
    selected: { borderColor: theme.stroke.primary },
    pressed: { opacity: 0.7 },
    texts: { flex: 1, gap: 4 },
    mark: { width: 20, height: 20 },
  });
