import { memo } from 'react';
import type { ImageSourcePropType, ImageStyle, StyleProp, ViewStyle } from 'react-native';
import type { TextViewProps } from '../../text/TextView';
import type { LegacyColorName } from '../../theme/legacyPalette';
import type { TextColorKey } from '../../theme/palettes';
import { getColor } from '../../tokens/colors';
import { MiniButton } from './MiniButton';
import { HeightSize, type SemanticButtonType, SemanticColorConfig } from './semanticTypes';

export interface SemanticButtonProps {
  /** Colours and height of the button, for example "AttentionSecondary_Md". */
  semanticType?: SemanticButtonType;
  text?: string;
  /** Replaces the default text properties completely, and isn't merged with them. */
  textProps?: Pick<TextViewProps, 'fontSize' | 'fontType'>;
  iconLeft?: ImageSourcePropType;
  iconStyle?: StyleProp<ImageStyle>;
  disabled?: boolean;
  onPress?: () => void;
  widthButton?: number;
  style?: StyleProp<ViewStyle>;
  testID?: string;
}

const TOUCH_AREA = 44;
const labelDefaults = { fontSize: 'BodyM', fontType: 'Bold' } as const;

/** Returns the theme's text colour for the legacy colours that `TextView` can't convert. */
function getTextColorKey(name: LegacyColorName, disabled: boolean): TextColorKey | undefined {
  if (name === 'WarningDark') return 'warning';
  if (name === 'Gray40') return disabled ? 'disabled' : 'neutralLighter';
}

/** New screens use `NorvelaButton`. */
export const SemanticButton = memo(function SemanticButton({
  semanticType = 'DefaultPrimary_L',
  text,
  textProps = labelDefaults,
  iconLeft,
  iconStyle,
  disabled = false,
  onPress,
  widthButton = 150,
  style,
  testID,
}: SemanticButtonProps) {
  const { buttonSize, SemanticPropsDefault: colors } = SemanticColorConfig[semanticType];
  const height = HeightSize[buttonSize];
  const labelColor = disabled ? colors.disabledColor : colors.enabledColor;
  const iconSize = buttonSize === 'L' ? 20 : 16;
  const getBackground = (pressed: boolean) =>
    disabled ? colors.disabledBackground : colors.enabledBackground(pressed);

  return (
    <MiniButton
      testID={testID}
      text={text}
      textProps={{
        fontSize: textProps.fontSize,
        fontType: textProps.fontType,
        color: labelColor,
        textColor: getTextColorKey(labelColor, disabled),
      }}
      iconLeft={iconLeft}
      iconStyle={[iconStyle, { width: iconSize, height: iconSize, tintColor: getColor(labelColor) }]}
      disabled={disabled}
      onPress={() => onPress?.()}
      hitSlop={Math.max(0, (TOUCH_AREA - height) / 2)}
      fixedBackground={(pressed) => getBackground(pressed) !== 'Transparent'}
      stylePressedColor={({ pressed }) => [
        pill,
        style,
        {
          backgroundColor: getColor(getBackground(pressed)),
          borderColor: getColor(disabled ? 'Gray40' : 'Transparent'),
          borderWidth: disabled ? 1 : 0,
          height,
          width: widthButton,
        },
      ]}
    />
  );
});

const pill = { alignItems: 'center', justifyContent: 'center', borderRadius: 50 } as const;
