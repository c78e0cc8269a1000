import { memo } from 'react';
import {
  Image,
  type ImageSourcePropType,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { TextView, type TextViewProps } from '../../text/TextView';
import type { BgKey, StrokeKey, TextColorKey } from '../../theme/palettes';
import { useTheme } from '../../theme/ThemeProvider';
import { Spacing } from '../../tokens/spacing';
import { Card, type CardProps } from '../Card/Card';

const colors = {
  default: { background: 'primaryLightest', border: 'primary' },
  error: { background: 'errorLighter', border: 'error' },
  /** Warning colours, for notices about something that is still pending, such as an identity check. */
  info: { background: 'warningLight', border: 'warning' },
  success: { background: 'successLight', border: 'success' },
  disabled: { background: 'neutralDark', border: 'neutralLight' },
} as const satisfies Record<string, { background: BgKey; border: StrokeKey }>;
export type MessageType = keyof typeof colors;

export interface MessageProps extends Omit<CardProps, 'children' | 'cardType' | 'onPress' | 'style'> {
  messageType?: MessageType;
  text?: string;
  /** Replaces the default text properties completely, and isn't merged with them. */
  textProps?: Partial<TextViewProps>;
  textLink?: string;
  /** Replaces the default text properties completely, and isn't merged with them. */
  textLinkProps?: Partial<TextViewProps>;
  icon?: ImageSourcePropType;
  colorIcon?: TextColorKey;
  onPressCard?: () => void;
  /** Any style except the colours, which `messageType` sets. */
  style?: StyleProp<ViewStyle>;
}

const textDefaults = { fontSize: 'BodyS', textAlign: 'Left', fontType: 'Regular' } as const;
const linkDefaults = {
  fontSize: 'BodyS',
  textAlign: 'Left',
  fontType: 'Bold',
  textColor: 'primary',
} as const;

export const Message = memo(function Message({
  messageType = 'default',
  text,
  textProps = textDefaults,
  textLink,
  textLinkProps = linkDefaults,
  icon,
  colorIcon = 'neutralLight',
  onPressCard,
  style,
  ...rest
}: MessageProps) {
  const { theme } = useTheme();
  const { background, border } = colors[messageType];
  return (
    <Card
      onPress={onPressCard && (() => onPressCard())}
      style={[
        styles.card,
        style,
        { backgroundColor: theme.bg[background], borderColor: theme.stroke[border] },
      ]}
      {...rest}
    >
      <View style={styles.iconContainer}>
        {icon && (
          <Image
            source={icon}
            resizeMode="contain"
            alt=""
            style={[styles.icon, { tintColor: theme.textColor[colorIcon] }]}
          />
        )}
      </View>
      {text && (
        <TextView style={styles.text} {...textProps}>
          {text}
        </TextView>
      )}
      {textLink && (
        <TextView style={styles.link} {...textLinkProps}>
          {textLink}
        </TextView>
      )}
    </Card>
  );
});

const styles = StyleSheet.create({
  card: { borderWidth: 1, borderRadius: 12, flexDirection: 'row', alignItems: 'center' },
  iconContainer: { width: 20, height: 20, marginRight: 10 },
  icon: { width: 20, height: 20 },
  link: { flexShrink: 0 },
  text: { flexShrink: 1, marginRight: Spacing.space4H },
});
