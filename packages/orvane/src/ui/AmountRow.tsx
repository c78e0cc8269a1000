import {
  FontType,
  getMutedColor,
  Spacing,
  scaleFontProperty,
  TextView,
  type Theme,
  useTheme,
  useThemeAwareObject,
} from '@zelto/norvela';
import type { ReactNode, Ref } from 'react';
import { StyleSheet, TextInput, type TextInputInstance, View } from 'react-native';
import { useAmountField } from './useAmountField';

interface AmountRowProps {
  value: string;
  /** Called with the amount in plain digits. */
  onChange: (value: string) => void;
  /** How many decimals can be typed. */
  decimals: number;
  /** Called when the field loses focus. */
  onBlur?: () => void;
  /** Shown after the amount. */
  unit: string;
  label: string;
  testID: string;
  icon?: ReactNode;
  /** At the far right. */
  action?: ReactNode;
  ref?: Ref<TextInputInstance>;
}

/** Amounts with more characters than this have a smaller font, so that they fit. */
const SMALL_FONT_LENGTH = 10;
const SMALLEST_FONT_LENGTH = 16;

/** Text field for an amount, with its unit. */
export function AmountRow({
  value,
  onChange,
  decimals,
  onBlur,
  unit,
  label,
  testID,
  icon,
  action,
  ref,
}: AmountRowProps) {
  const { theme, themeType } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  return (
    <View style={styles.row}>
      {icon}
      <TextInput
        ref={ref}
        testID={testID}
        aria-label={label}
        {...useAmountField(value, decimals, onChange)}
        placeholder="0"
        allowFontScaling={false}
        // After a payment the form appears again with its amount, maybe below the screen that asks for a code.
        autoFocus={value === ''}
        placeholderTextColor={getMutedColor(themeType)}
        selectionColor={theme.textColor.primary}
        onBlur={onBlur}
        style={[
          styles.input,
          value.length > SMALL_FONT_LENGTH && styles.long,
          value.length > SMALLEST_FONT_LENGTH && styles.longest,
        ]}
      />
      <TextView fontSize="HeadlineL" textColor={value ? 'neutralDark' : 'muted'}>
        {unit}
      </TextView>
      {action}
    </View>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: Spacing.space8H,
      paddingVertical: Spacing.space12V,
      borderBottomWidth: 1,
      borderColor: theme.stroke.neutralLighter,
    },
    input: {
      flex: 1,
      minWidth: 0,
      minHeight: 44,
      fontFamily: FontType.Bold,
      fontSize: scaleFontProperty(28),
      color: theme.textColor.neutralDarker,
    },
    long: { fontSize: scaleFontProperty(17) },
    longest: { fontSize: scaleFontProperty(13) },
  });
