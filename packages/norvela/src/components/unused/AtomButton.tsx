import { type StyleProp, StyleSheet, View, type ViewProps, type ViewStyle } from 'react-native';
import { MiniButton, type MiniButtonProps } from './MiniButton';

type ForwardedProps = Pick<
  MiniButtonProps,
  | 'stylePressedColor'
  | 'textProps'
  | 'onPress'
  | 'text'
  | 'disabled'
  | 'iconLeft'
  | 'iconStyle'
  | 'fixedBackground'
>;

interface AtomButtonProps extends ForwardedProps, Omit<ViewProps, 'style'> {
  buttonStyle?: StyleProp<ViewStyle>;
}

/** The frame of fixed size around a `MiniButton`. */
export function AtomButton({
  buttonStyle,
  stylePressedColor,
  textProps,
  onPress,
  text,
  disabled,
  iconLeft,
  iconStyle,
  fixedBackground,
  ...rest
}: AtomButtonProps) {
  return (
    <View style={[styles.frame, buttonStyle]} {...rest}>
      <MiniButton
        stylePressedColor={stylePressedColor}
        textProps={textProps}
        onPress={onPress}
        text={text}
        disabled={disabled}
        iconLeft={iconLeft}
        iconStyle={iconStyle}
        fixedBackground={fixedBackground}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { marginHorizontal: 5, height: 52, width: 300 },
});
