import { memo, type ReactNode } from 'react';
import {
  Pressable,
  type PressableProps,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { TextView, type TextViewProps } from '../../text/TextView';
import { getWhiteTextColor, type Theme } from '../../theme/palettes';
import { useTheme } from '../../theme/ThemeProvider';
import { Spacing } from '../../tokens/spacing';
import { useButtonPress } from '../presses/useButtonPress';
import { TouchArea } from '../TouchArea';
import { ButtonLoader } from './ButtonLoader';
import { getConditionsForErrors } from './buttonErrors';
import {
  BUTTON_RADIUS,
  type ButtonSize,
  type ButtonType,
  colors,
  isLink,
  LINK_ICON_SIZE,
  LINK_PADDING,
  type LoadingButtonType,
  sizes,
  type TextButtonType,
} from './buttonTypes';

/** Renders an icon in the size and the colour that the button passes. */
export type ButtonIcon = (size: number, color: string) => ReactNode;

interface CommonProps extends Omit<PressableProps, 'children' | 'style' | 'onPress' | 'disabled'> {
  buttonSize?: ButtonSize;
  disabled?: boolean | null;
  textProps?: Partial<TextViewProps>;
  /** If it returns a promise, the button can't be pressed again until the promise has settled. */
  onPress?: () => unknown;
  /**
   * What the customer agrees to by a press, if it can change by itself, such as a price. After each change,
   * presses are ignored until the customer has had time to read the new value.
   */
  terms?: unknown;
  style?: StyleProp<ViewStyle>;
}

type ContentProps =
  | { iconOnly?: false; text?: string; icon?: ButtonIcon; showIcon?: boolean; buttonType: ButtonType }
  | {
      iconOnly: true;
      text?: '';
      icon: ButtonIcon;
      showIcon?: boolean;
      buttonType: Exclude<ButtonType, TextButtonType>;
    };

type LoadingProps = { loading?: false } | { loading?: boolean; buttonType: LoadingButtonType };

export type NorvelaButtonProps = CommonProps & ContentProps & LoadingProps;

interface PressState {
  disabled?: boolean;
  pressed?: boolean;
}

function getTextColorKey(themeType: string, type: ButtonType, { disabled, pressed }: PressState) {
  if (disabled) return 'disabled';
  const key = pressed ? colors[type].textPressed : colors[type].text;
  return key === 'white' ? getWhiteTextColor(themeType) : key;
}

function getBackgroundColor(theme: Theme, type: ButtonType, { disabled, pressed }: PressState = {}) {
  const hasBackground = type !== 'TERTIARY' && !isLink(type);
  if (disabled && hasBackground) return theme.bg.neutralDark;
  const key = pressed ? colors[type].backgroundPressed : colors[type].background;
  return key === 'transparent' ? theme.transparent : theme.bg[key];
}

function getBoxStyle(type: ButtonType, size: ButtonSize, iconOnly: boolean, loading: boolean): ViewStyle {
  const { height, iconOnlyPadding, iconOnlyRadius, paddingVertical, paddingHorizontal } = sizes[size];
  if (iconOnly) return { padding: iconOnlyPadding, borderRadius: iconOnlyRadius };
  if (isLink(type)) return { padding: LINK_PADDING, borderRadius: BUTTON_RADIUS };
  if (loading) return { padding: LINK_PADDING, borderRadius: BUTTON_RADIUS, minHeight: height };
  return { paddingVertical, paddingHorizontal, borderRadius: BUTTON_RADIUS, minHeight: height };
}

export const NorvelaButton = memo(function NorvelaButton({
  text,
  buttonType,
  buttonSize = 'LARGE',
  loading = false,
  disabled,
  iconOnly = false,
  showIcon = false,
  icon,
  textProps,
  onPress,
  terms,
  style,
  ...rest
}: NorvelaButtonProps) {
  const { theme, themeType } = useTheme();
  getConditionsForErrors({ text, buttonType, icon, iconOnly, loading });

  const isDisabled = Boolean(disabled);
  // The label of an icon says what a press does.
  const caption = loading ? undefined : text || rest['aria-label'];
  const pressProps = useButtonPress(caption, onPress, !isDisabled && terms);

  const isLinkButton = isLink(buttonType);
  const hasNaturalWidth = isLinkButton || iconOnly;
  const rowStyle = [style, styles.row, hasNaturalWidth ? styles.natural : styles.full];
  const boxStyle = getBoxStyle(buttonType, buttonSize, iconOnly, loading);

  if (loading) {
    return (
      <View
        accessible
        accessibilityRole="progressbar"
        accessibilityLabel={text}
        accessibilityState={{ busy: true }}
        style={[rowStyle, boxStyle, { backgroundColor: getBackgroundColor(theme, buttonType) }]}
      >
        <ButtonLoader type={buttonType} size={sizes[buttonSize].loader} />
      </View>
    );
  }

  const hitSlop = isLinkButton ? LINK_HIT_SLOP : hitSlops[buttonSize];
  const iconSize = isLinkButton ? LINK_ICON_SIZE : sizes[buttonSize].icon;
  const hasIconBesideText = showIcon && icon !== undefined;

  const getTextColor = (pressed: boolean) =>
    getTextColorKey(themeType, buttonType, { disabled: isDisabled, pressed });
  const renderIcon = (pressed: boolean) => icon?.(iconSize, theme.textColor[getTextColor(pressed)]);

  return (
    <Pressable
      accessibilityRole="button"
      // False would override `aria-disabled`.
      disabled={isDisabled || undefined}
      hitSlop={hitSlop}
      {...pressProps}
      style={({ pressed }) => [
        rowStyle,
        boxStyle,
        { backgroundColor: getBackgroundColor(theme, buttonType, { disabled: isDisabled, pressed }) },
      ]}
      {...rest}
    >
      {({ pressed }) => (
        <>
          <TouchArea hitSlop={hitSlop} />
          {iconOnly ? (
            renderIcon(pressed)
          ) : (
            <>
              {hasIconBesideText && !isLinkButton && (
                <View style={styles.iconBefore}>{renderIcon(pressed)}</View>
              )}
              <TextView
                fontType="Bold"
                fontSize="BodyM"
                textColor={getTextColor(pressed)}
                nativeProps={atMostTwoLines}
                {...textProps}
              >
                {text}
              </TextView>
              {hasIconBesideText && isLinkButton && (
                <View style={styles.iconAfter}>{renderIcon(pressed)}</View>
              )}
            </>
          )}
        </>
      )}
    </Pressable>
  );
});

const atMostTwoLines = { numberOfLines: 2 };

/** Points to add on each side of a button for a touch area of 44 points. */
const LINK_HIT_SLOP = 10;
const hitSlops: Record<ButtonSize, number> = { LARGE: 0, MEDIUM: 2, SMALL: 6, XSMALL: 8 };

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', minHeight: 20, maxHeight: 50 },
  full: { width: '100%' },
  natural: { width: 'auto' },
  iconBefore: { marginRight: Spacing.space8H },
  iconAfter: { marginLeft: Spacing.space8H },
});
