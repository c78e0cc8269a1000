import { FontType, type Theme, useTheme, useThemeAwareObject } from '@zelto/norvela';
import type { ReactNode } from 'react';
import {
  Image,
  type ImageSourcePropType,
  type ImageStyle,
  Pressable,
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { Button } from '../buttons/Button';
import { CloseIconButton } from '../notices/CloseIconButton';

interface BannerProps {
  image?: ImageSourcePropType;
  imgHeight?: number;
  imgStyle?: StyleProp<ImageStyle>;
  /** Replaces the default style of the column that contains the picture. */
  imageContainerStyles?: StyleProp<ViewStyle>;
  title?: ReactNode;
  titleStyle?: StyleProp<TextStyle>;
  subtitle?: string;
  subtitleStyle?: StyleProp<TextStyle>;
  onPress?: () => void;
  /** Label of the call to action. */
  cta?: string;
  onPressCTA?: () => void;
  /** The call to action is a button, not a link. */
  button?: boolean;
  /** White texts, for a dark background given by `style`. */
  inverted?: boolean;
  close?: boolean;
  onClose?: () => void;
  style?: StyleProp<ViewStyle>;
}

/** Card with a picture, two texts and a call to action. New screens use `NorvelaBanner`. */
export function Banner({
  image,
  imgHeight = 60,
  imgStyle,
  imageContainerStyles,
  title,
  titleStyle,
  subtitle = '',
  subtitleStyle,
  onPress,
  cta,
  onPressCTA,
  button = false,
  inverted = false,
  close = false,
  onClose,
  style,
}: BannerProps) {
  const { theme } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  const invertedTextStyle = inverted && { color: theme.gray[50] };
  return (
    <View style={[styles.banner, style]}>
      <Pressable
        testID={`banner-${title || subtitle}`}
        role="button"
        onPress={() => onPress?.()}
        style={styles.content}
      >
        <View style={imageContainerStyles ?? styles.picture}>
          {image && (
            <Image
              source={image}
              resizeMode="contain"
              alt=""
              style={[{ width: '100%', height: imgHeight }, imgStyle]}
            />
          )}
        </View>
        <View style={[styles.texts, !image && styles.withoutPicture]}>
          {title ? (
            <Text allowFontScaling={false} style={[styles.title, invertedTextStyle, titleStyle]}>
              {title}
            </Text>
          ) : null}
          {subtitle ? (
            <Text allowFontScaling={false} style={[styles.subtitle, invertedTextStyle, subtitleStyle]}>
              {subtitle}
            </Text>
          ) : null}
        </View>
      </Pressable>
      {cta ? (
        <View style={styles.action}>
          {inverted || button ? (
            <Button small opposite={inverted} text={cta} onPress={onPressCTA} />
          ) : (
            <Pressable role="link" onPress={() => onPressCTA?.()} style={styles.link}>
              <Text allowFontScaling={false} style={styles.linkText}>
                {cta}
              </Text>
            </Pressable>
          )}
        </View>
      ) : null}
      {close && (
        <CloseIconButton
          color={inverted ? theme.gray[50] : theme.textColor.primary}
          onPress={() => onClose?.()}
        />
      )}
    </View>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    banner: { borderRadius: 22, padding: 16, backgroundColor: theme.bg.primaryLightest },
    content: { flexDirection: 'row', alignItems: 'center' },
    picture: { flex: 1, justifyContent: 'center' },
    texts: { flex: 2, gap: 4, paddingLeft: 12, paddingRight: 20 },
    withoutPicture: { flex: 1, paddingHorizontal: 18 },
    title: { fontFamily: FontType.Bold, fontSize: 14, color: theme.textColor.neutralDark },
    subtitle: { fontFamily: FontType.Regular, fontSize: 14, color: theme.textColor.neutralLight },
    action: { alignItems: 'flex-end', marginTop: 4 },
    link: { minHeight: 44, paddingHorizontal: 8, justifyContent: 'center' },
    linkText: { fontFamily: FontType.Bold, fontSize: 14, color: theme.textColor.primary },
  });
