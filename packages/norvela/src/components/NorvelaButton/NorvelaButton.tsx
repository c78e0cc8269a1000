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
import { type Theme, whiteText } from '../../theme/palettes';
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
  LINK_ICON,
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

function textKey(themeType: string, type: ButtonType, disabled: boolean, pressed: boolean) {
  if (disabled) return 'disabled';
  const key = pressed ? colors[type].textPressed : colors[type].text;
  return key === 'white' ? whiteText(themeType) : key;
}

function background(theme: Theme, type: ButtonType, disabled: boolean, pressed: boolean) {
  if (disabled && type !== 'TERTIARY' && !isLink(type)) return theme.bg.neutralDark;
  const key = pressed ? colors[type].backgroundPressed : colors[type].background;
  return key === 'transparent' ? theme.transparent : theme.bg[key];
}

function box(type: ButtonType, size: ButtonSize, iconOnly: boolean, loading: boolean): ViewStyle {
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
  const press = useButtonPress(loading ? undefined : text, onPress, !isDisabled && terms);
  const link = isLink(buttonType);
  const layout = [style, styles.row, link || iconOnly ? styles.natural : styles.full];
  const boxStyle = box(buttonType, buttonSize, iconOnly, loading);

  if (loading) {
    return (
      <View
        accessible
        accessibilityRole="progressbar"
        accessibilityLabel={text}
        accessibilityState={{ busy: true }}
        style={[layout, boxStyle, { backgroundColor: background(theme, buttonType, false, false) }]}
      >
        <ButtonLoader type={buttonType} size={sizes[buttonSize].loader} />
      </View>
    );
  }

  const reach = link ? LINK_REACH : reaches[buttonSize];
  const textColor = (pressed: boolean) => textKey(themeType, buttonType, isDisabled, pressed);
  const drawnIcon = (pressed: boolean) =>
    icon?.(link ? LINK_ICON : sizes[buttonSize].icon, theme.textColor[textColor(pressed)]);
  const besideText = showIcon && icon !== undefined;

  return (
    <Pressable
      accessibilityRole="button"
      disabled={isDisabled}
      hitSlop={reach}
      {...press}
      style={({ pressed }) => [
        layout,
        boxStyle,
        { backgroundColor: background(theme, buttonType, isDisabled, pressed) },
      ]}
      {...rest}
    >
      {({ pressed }) => (
        <>
          <TouchArea reach={reach} />
          {iconOnly ? (
            drawnIcon(pressed)
          ) : (
            <>
              {besideText && !link && <View style={styles.iconBefore}>{drawnIcon(pressed)}</View>}
              <TextView
                fontType="Bold"
                fontSize="BodyM"
                textColor={textColor(pressed)}
                nativeProps={atMostTwoLines}
                {...textProps}
              >
                {text}
              </TextView>
              {besideText && link && <View style={styles.iconAfter}>{drawnIcon(pressed)}</View>}
            </>
          )}
        </>
      )}
    </Pressable>
  );
});

const atMostTwoLines = { numberOfLines: 2 };

/** Points to add on each side of a button for a touch area of 44 points. */
const LINK_REACH = 10;
const reaches: Record<ButtonSize, number> = { LARGE: 0, MEDIUM: 2, SMALL: 6, XSMALL: 8 };

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', minHeight: 20, maxHeight: 50 },
  full: { width: '100%' },
  natural: { width: 'auto' },
  iconBefore: { marginRight: Spacing.space8H },
  iconAfter: { marginLeft: Spacing.space8H },
});
