import { TextView, type TextViewProps, type Theme, useThemeAwareObject } from '@zelto/norvela';
import {
  Image,
  type ImageSourcePropType,
  type ImageStyle,
  type StyleProp,
  StyleSheet,
  TouchableOpacity,
  View,
  type ViewStyle,
} from 'react-native';

interface BannerNewProps {
  image?: ImageSourcePropType;
  imgHeight?: number;
  imgStyle?: StyleProp<ImageStyle>;
  title?: string;
  titleStyle?: TextViewProps['style'];
  subtitle?: string;
  subtitleStyle?: TextViewProps['style'];
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
  /** Opacity while it is pressed. */
  activeOpacity?: number;
}

/** A framed card with a picture and two texts. New screens use `NorvelaBanner`. */
export function BannerNew({
  image,
  imgHeight = 60,
  imgStyle,
  title,
  titleStyle,
  subtitle,
  subtitleStyle,
  onPress,
  style,
  activeOpacity,
}: BannerNewProps) {
  const styles = useThemeAwareObject(createStyles);
  return (
    <TouchableOpacity
      role="button"
      activeOpacity={activeOpacity}
      onPress={() => onPress?.()}
      style={[styles.banner, style]}
    >
      {image && (
        <Image
          source={image}
          resizeMode="contain"
          alt=""
          style={[{ width: imgHeight, height: imgHeight }, imgStyle]}
        />
      )}
      <View style={styles.texts}>
        {title ? (
          <TextView fontSize="BodyM" fontType="Bold" textAlign="Left" style={titleStyle}>
            {title}
          </TextView>
        ) : null}
        {subtitle ? (
          <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left" style={subtitleStyle}>
            {subtitle}
          </TextView>
        ) : null}
      </View>
    </TouchableOpacity>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    banner: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: 12,
      padding: 20,
      borderWidth: 1,
      borderRadius: 12,
      borderColor: theme.stroke.primaryLight,
      backgroundColor: theme.bg.primaryLightest,
    },
    texts: { flex: 1, gap: 4 },
  });
