import { memo } from 'react';
import {
  Image,
  type ImageSourcePropType,
  type ImageStyle,
  Pressable,
  type PressableProps,
  type StyleProp,
  StyleSheet,
  View,
} from 'react-native';
import { TextView, type TextViewProps } from '../../text/TextView';
import { LightTheme } from '../LightTheme';

export interface MiniButtonProps extends Omit<PressableProps, 'children' | 'style'> {
  /** The complete style of the button, not only its colour while it is pressed. */
  stylePressedColor?: PressableProps['style'];
  textProps: Pick<TextViewProps, 'fontSize' | 'fontType' | 'color' | 'textColor'>;
  text?: string;
  iconLeft?: ImageSourcePropType;
  iconStyle?: StyleProp<ImageStyle>;
  /** Whether both themes have the same background. The label then always uses the light theme's colours. */
  fixedBackground?: (pressed: boolean) => boolean;
}

export const MiniButton = memo(function MiniButton({
  stylePressedColor,
  textProps,
  text,
  disabled = false,
  iconLeft,
  iconStyle,
  fixedBackground,
  ...rest
}: MiniButtonProps) {
  const label = <TextView {...textProps}>{text}</TextView>;
  return (
    <Pressable role="button" disabled={disabled} style={stylePressedColor} {...rest}>
      {({ pressed }) => (
        <View style={iconLeft ? styles.row : undefined}>
          {iconLeft && (
            <Image source={iconLeft} resizeMode="contain" alt="" style={[styles.icon, iconStyle]} />
          )}
          {fixedBackground?.(pressed) ? <LightTheme>{label}</LightTheme> : label}
        </View>
      )}
    </Pressable>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  icon: { width: 20, height: 20, marginRight: 9 },
});
