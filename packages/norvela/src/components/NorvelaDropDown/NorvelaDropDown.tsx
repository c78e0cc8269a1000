import { memo, type ReactNode } from 'react';
import { Pressable, type PressableProps, StyleSheet, View } from 'react-native';
import { NorvelaSvg } from '../../icons/NorvelaSvg';
import { TextView } from '../../text/TextView';
import type { Theme } from '../../theme/palettes';
import { useTheme, useThemeAwareObject } from '../../theme/ThemeProvider';
import { Spacing } from '../../tokens/spacing';
import { TouchArea } from '../TouchArea';

export const NorvelaDropDownType = { Default: 'Default', Label: 'Label', Icon: 'Icon' } as const;
export const NorvelaDropDownSize = { Small: 'Small', Medium: 'Medium', Large: 'Large' } as const;

const CHEVRON_SIZE = 12;
/** Points to add on each side of the smallest button for a touch area of 44 points. */
const HIT_SLOP = 7;

const sizes = {
  Small: { paddingVertical: 5, paddingHorizontal: 8, icon: 20, iconMargin: 4 },
  Medium: { paddingVertical: 7, paddingHorizontal: 8, icon: 20, iconMargin: 4 },
  Large: { paddingVertical: 9, paddingHorizontal: 12, icon: 24, iconMargin: 8 },
};

const positions = { Left: 'flex-start', Center: 'center', Right: 'flex-end' } as const;

export interface NorvelaDropDownProps extends Omit<PressableProps, 'children' | 'style' | 'disabled'> {
  /** "Label" shows the title alone, "Icon" the icon alone. */
  type?: keyof typeof NorvelaDropDownType;
  size: keyof typeof NorvelaDropDownSize;
  title?: string;
  icon?: (size: number, color: string) => ReactNode;
  /** Whether the list that belongs to the button is open. */
  isActive?: boolean;
  isDisabled?: boolean;
  isArrow?: boolean;
  position?: keyof typeof positions;
}

function getStateStyle(isActive: boolean, isDisabled: boolean) {
  if (isActive) return { styleName: 'active', fontType: 'Bold', textColor: 'primaryDark' } as const;
  if (isDisabled) return { styleName: 'disabled', fontType: 'Regular', textColor: 'disabled' } as const;
  return { styleName: 'inactive', fontType: 'Regular', textColor: 'neutralLight' } as const;
}

/** Button that shows the current choice. The caller renders the list that the button opens. */
export const NorvelaDropDown = memo(function NorvelaDropDown({
  type = 'Label',
  size,
  title,
  icon,
  isActive = false,
  isDisabled = false,
  isArrow = true,
  position = 'Left',
  ...rest
}: NorvelaDropDownProps) {
  const { theme } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  const { styleName, fontType, textColor } = getStateStyle(isActive, isDisabled);
  const { icon: iconSize, iconMargin, ...padding } = sizes[size];
  const fill = theme.textColor[textColor];

  return (
    <Pressable
      role="button"
      aria-expanded={isActive}
      aria-label={type === 'Icon' ? title : undefined}
      disabled={isDisabled}
      hitSlop={HIT_SLOP}
      style={[styles.trigger, padding, { justifyContent: positions[position] }, styles[styleName]]}
      {...rest}
    >
      <TouchArea hitSlop={HIT_SLOP} />
      {icon && type !== 'Label' && <View style={{ marginRight: iconMargin }}>{icon(iconSize, fill)}</View>}
      {title && type !== 'Icon' && (
        <TextView fontSize="BodyM" fontType={fontType} textColor={textColor}>
          {title}
        </TextView>
      )}
      {isArrow && (
        <NorvelaSvg
          name={isActive ? 'ChevronUp' : 'ChevronDown'}
          width={CHEVRON_SIZE}
          height={CHEVRON_SIZE}
          color={{ fill }}
          style={styles.chevron}
        />
      )}
    </Pressable>
  );
});

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    trigger: { flexDirection: 'row', alignItems: 'center', borderWidth: 1, borderRadius: 26 },
    active: { borderColor: theme.transparent, backgroundColor: theme.bg.primaryLightest },
    disabled: { borderColor: theme.transparent, backgroundColor: theme.bg.neutralDark },
    inactive: { borderColor: theme.stroke.neutralLighter, backgroundColor: theme.bg.neutralLightest },
    chevron: { marginLeft: Spacing.space8H },
  });
