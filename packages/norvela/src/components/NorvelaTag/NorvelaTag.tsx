import { memo, type ReactNode } from 'react';
import { StyleSheet, TouchableOpacity, View } from 'react-native';
import { NorvelaSvg, type NorvelaSvgName } from '../../icons/NorvelaSvg';
import { TextView } from '../../text/TextView';
import type { Theme } from '../../theme/palettes';
import { useTheme, useThemeAwareObject } from '../../theme/ThemeProvider';
import { Spacing } from '../../tokens/spacing';

export const NorvelaTagTypes = {
  MultipleSelection: 'MultipleSelection',
  Default: 'Default',
  Input: 'Input',
  Trade: 'Trade',
} as const;
type TagType = keyof typeof NorvelaTagTypes;

const ICON_SIZE = 18;
const STATUS_ICON_SIZE = 12;

export interface NorvelaTagProps {
  type?: TagType;
  /** Whether the tag is selected. */
  status?: boolean;
  /** Has no effect on a tag of the type "Input", which can always be removed. */
  disabled?: boolean;
  text?: string;
  icon?: (size: number, color: string) => ReactNode;
  iconPosition?: 'Left' | 'Right';
  onPress?: () => void;
  testID?: string;
  accessibilityLabel?: string;
}

const statusIcons: Record<TagType, { off?: NorvelaSvgName; on?: NorvelaSvgName }> = {
  Default: { on: 'Check' },
  MultipleSelection: { off: 'Plus', on: 'CloseCross' },
  Input: { off: 'CloseCross', on: 'CloseCross' },
  Trade: {},
};

function getTextColorKey(isHighlighted: boolean, isDisabled: boolean) {
  if (isDisabled) return 'disabled';
  return isHighlighted ? 'primaryDark' : 'neutralLight';
}

export const NorvelaTag = memo(function NorvelaTag({
  type = 'Default',
  status = false,
  disabled = false,
  text,
  icon,
  iconPosition = 'Left',
  onPress,
  testID,
  accessibilityLabel,
}: NorvelaTagProps) {
  const { theme } = useTheme();
  const styles = useThemeAwareObject(createStyles);

  const isInput = type === 'Input';
  const isHighlighted = status || isInput;
  const isDisabled = disabled && !isInput;
  const textColor = getTextColorKey(isHighlighted, isDisabled);
  const fill = theme.textColor[textColor];
  const statusIcon = statusIcons[type][status ? 'on' : 'off'];

  return (
    <TouchableOpacity
      accessibilityRole="button"
      accessibilityState={{ selected: status, disabled: isDisabled }}
      // Passed by a spread, because the types of React Native don't know this property.
      {...{ 'aria-pressed': isInput ? undefined : status }}
      disabled={isDisabled}
      activeOpacity={isInput ? 1 : 0.2}
      style={[
        styles.tag,
        type === 'Trade' ? styles.narrow : styles.wide,
        isHighlighted && styles.highlighted,
      ]}
      hitSlop={2}
      onPress={onPress}
      testID={testID}
      accessibilityLabel={accessibilityLabel}
    >
      {icon && iconPosition === 'Left' && <View style={styles.iconLeft}>{icon(ICON_SIZE, fill)}</View>}
      <TextView
        fontSize={type === 'Trade' ? 'BodyXS' : 'BodyM'}
        fontType={isHighlighted ? 'Bold' : 'Regular'}
        textAlign="Left"
        textColor={textColor}
      >
        {text}
      </TextView>
      {icon && iconPosition === 'Right' && <View style={styles.iconRight}>{icon(ICON_SIZE, fill)}</View>}
      {statusIcon && (
        <NorvelaSvg
          name={statusIcon}
          width={STATUS_ICON_SIZE}
          height={STATUS_ICON_SIZE}
          color={{ fill }}
          style={styles.mark}
        />
      )}
    </TouchableOpacity>
  );
});

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    tag: {
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'space-between',
      minHeight: 40,
      borderWidth: 1,
      borderRadius: 8,
      borderColor: theme.stroke.neutralLighter,
      backgroundColor: theme.bg.neutralLightest,
    },
    narrow: { justifyContent: 'center', paddingHorizontal: 4, paddingVertical: 8 },
    wide: { paddingHorizontal: 12, paddingVertical: 10 },
    highlighted: { borderColor: theme.transparent, backgroundColor: theme.bg.primaryLightest },
    iconLeft: { marginRight: 6 },
    iconRight: { marginLeft: 6 },
    mark: { marginLeft: Spacing.space4H },
  });
