import type { Ref } from 'react';
import {
  type StyleProp,
  StyleSheet,
  TextInput,
  type TextInputInstance,
  type TextInputProps,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { NorvelaSvg, type NorvelaSvgName } from '../../icons/NorvelaSvg';
import { useLabel } from '../../labels';
import { FontSize, FontType } from '../../text/typeScale';
import { getMutedColor, type TextColorKey, type Theme } from '../../theme/palettes';
import { useTheme, useThemeAwareObject } from '../../theme/ThemeProvider';
import { Spacing } from '../../tokens/spacing';
import { NorvelaTouchableAnimated } from '../NorvelaTouchableAnimated/NorvelaTouchableAnimated';

interface SearchBarAction {
  name?: NorvelaSvgName;
  onPress?: () => void;
  color?: TextColorKey;
  size?: number;
}

export interface SearchBarProps {
  /** Properties of the text field. They override those that the search bar sets. */
  inputProps?: TextInputProps & { inputStyle?: StyleProp<TextStyle> };
  /** Shows the search icon. */
  isIcon?: boolean;
  /** Icon button that is shown while there is a text, usually to clear it. */
  secondaryIcon?: SearchBarAction;
  disabled?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  contentStyle?: StyleProp<ViewStyle>;
  ref?: Ref<TextInputInstance>;
}

const TOUCH_AREA = 44;

function ActionIcon({ name, onPress, color = 'neutralLight', size = 22 }: SearchBarAction) {
  const { theme } = useTheme();
  const getLabel = useLabel();
  const touchPadding = Math.max(0, (TOUCH_AREA - size) / 2);
  return (
    <NorvelaTouchableAnimated
      role="button"
      accessibilityLabel={getLabel('clear')}
      onPress={onPress}
      style={{ padding: touchPadding, margin: -touchPadding, borderRadius: TOUCH_AREA / 2 }}
    >
      <NorvelaSvg name={name} width={size} height={size} color={{ fill: theme.textColor[color] }} />
    </NorvelaTouchableAnimated>
  );
}

export function SearchBar({
  inputProps: { inputStyle, ...inputProps } = {},
  isIcon = false,
  secondaryIcon,
  disabled = false,
  containerStyle,
  contentStyle,
  ref,
}: SearchBarProps) {
  const { theme, themeType } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  const hasAction = secondaryIcon !== undefined && Object.keys(secondaryIcon).length > 0;

  return (
    <View style={[styles.container, containerStyle]} testID={inputProps.testID}>
      <View style={[styles.content, contentStyle]}>
        <View style={styles.row}>
          {isIcon && (
            <NorvelaSvg name="Search" width={22} height={22} color={{ fill: theme.textColor.neutralLight }} />
          )}
          <TextInput
            allowFontScaling={false}
            ref={ref}
            role="searchbox"
            accessibilityLabel={inputProps.placeholder}
            editable={!disabled}
            autoCapitalize="none"
            style={[styles.input, inputStyle]}
            placeholderTextColor={getMutedColor(themeType)}
            selectionColor={theme.textColor.primary}
            {...inputProps}
          />
          {hasAction && inputProps.value && <ActionIcon {...secondaryIcon} />}
        </View>
      </View>
    </View>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    container: { flex: 1, justifyContent: 'center', backgroundColor: theme.bg.base },
    content: {
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'space-between',
      width: '100%',
      maxHeight: 44,
      borderRadius: 12,
      paddingLeft: Spacing.space20H,
      paddingRight: Spacing.space8H,
      backgroundColor: theme.bg.neutralDark,
    },
    row: { flex: 1, flexDirection: 'row', alignItems: 'center' },
    input: {
      flex: 1,
      // Browsers give a text field a default width, which would squeeze the icon beside it.
      minWidth: 0,
      marginLeft: Spacing.space8H,
      paddingVertical: 14,
      fontSize: FontSize.BodyM,
      fontFamily: FontType.Medium,
      fontWeight: '500',
      textAlign: 'left',
      color: theme.textColor.neutralDarker,
    },
  });
