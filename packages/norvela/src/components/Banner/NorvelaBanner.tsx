import { LinearGradient } from 'expo-linear-gradient';
import { memo, type ReactNode } from 'react';
import { Pressable, StyleSheet, View, type ViewProps } from 'react-native';
import { NorvelaSvg } from '../../icons/NorvelaSvg';
import { TextView, type TextViewProps } from '../../text/TextView';
import { type BgKey, ColorPalleteLight, type TextColorKey } from '../../theme/palettes';
import { useTheme } from '../../theme/ThemeProvider';
import { Spacing } from '../../tokens/spacing';
import { LightTheme } from '../LightTheme';
import {
  type BannerSize,
  type BannerType,
  followsTheme,
  getBannerBackground,
  getBannerTextColor,
  measures,
} from './bannerTypes';

export interface NorvelaBannerProps extends ViewProps {
  type: BannerType;
  size?: BannerSize;
  title?: string;
  /** Second line of text, not shown in the smallest size. */
  content?: string;
  /** Text at the right end, shown only in the smallest size. */
  secondaryTitle?: string;
  icon?: (size: { width: number; height: number }, color: string) => ReactNode;
  /** `Custom` only: an image in the place of `icon`. */
  imageCustom?: (box: { width: number; height: number; borderRadius: number }) => ReactNode;
  /** `Custom` only: one key gives a flat background, two a gradient. */
  backgroundColor?: readonly BgKey[];
  /** `Custom` only: the colour of all texts and of the icon. */
  textColor?: TextColorKey;
  titleTextProps?: Partial<TextViewProps>;
  contentTextProps?: Partial<TextViewProps>;
  handleOnPress?: () => void;
}

/** Direction of the background's gradient: from left to right. */
const gradientDirection = { start: { x: 0.1, y: 1 }, end: { x: 1.1, y: 1 } };
const defaultBackground = ['base'] as const;

export const NorvelaBanner = memo(function NorvelaBanner({
  type,
  size = 'Large',
  title,
  content,
  secondaryTitle,
  icon,
  imageCustom,
  backgroundColor = defaultBackground,
  textColor = 'neutralLightest',
  titleTextProps,
  contentTextProps,
  handleOnPress,
  style,
  ...rest
}: NorvelaBannerProps) {
  const { theme, themeType } = useTheme();
  const { imageSize, titleSize, titleLines, textMargin, box } = measures[size];
  const imageDimensions = { width: imageSize, height: imageSize };
  const isXSmall = size === 'XSmall';

  const colorKey = getBannerTextColor(type, themeType === 'dark', textColor);
  const color = (followsTheme(type) ? theme : ColorPalleteLight).textColor[colorKey];
  const textStyleProps = { textAlign: 'Left', textColor: colorKey } as const;

  const rowContent = (
    <>
      {type === 'Custom' && imageCustom
        ? imageCustom({ ...imageDimensions, borderRadius: 10 })
        : icon?.(imageDimensions, color)}
      <View style={[styles.texts, (icon || imageCustom) && { marginLeft: textMargin }]}>
        <TextView
          {...textStyleProps}
          fontSize={titleSize}
          fontType="Bold"
          nativeProps={{ numberOfLines: titleLines }}
          style={!isXSmall && styles.title}
          {...titleTextProps}
        >
          {title}
        </TextView>
        {!isXSmall && content && (
          <TextView {...textStyleProps} fontSize="BodyM" {...contentTextProps}>
            {content}
          </TextView>
        )}
      </View>
      {isXSmall && (
        <View style={styles.end}>
          <TextView
            {...textStyleProps}
            fontSize="BodyM"
            fontType="Bold"
            textAlign="Right"
            style={styles.secondaryTitle}
          >
            {secondaryTitle}
          </TextView>
          <NorvelaSvg name="ChevronRight" width={12} height={12} color={{ fill: color }} />
        </View>
      )}
    </>
  );
  const themedRowContent = followsTheme(type) ? rowContent : <LightTheme>{rowContent}</LightTheme>;

  const row = handleOnPress ? (
    <Pressable
      role="button"
      hitSlop={isXSmall ? 12 : 0}
      onPress={() => handleOnPress()}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    >
      {themedRowContent}
    </Pressable>
  ) : (
    <View style={styles.row}>{themedRowContent}</View>
  );

  const [startColor, endColor] = getBannerBackground(theme, type, backgroundColor);
  return endColor ? (
    <LinearGradient
      colors={[startColor, endColor]}
      {...gradientDirection}
      style={[styles.full, style, box]}
      {...rest}
    >
      {row}
    </LinearGradient>
  ) : (
    <View style={[styles.full, style, box, { backgroundColor: startColor }]} {...rest}>
      {row}
    </View>
  );
});

const styles = StyleSheet.create({
  full: { width: '100%' },
  row: { flexDirection: 'row', alignItems: 'center', maxWidth: '100%' },
  pressed: { opacity: 0.7 },
  texts: { flex: 1, alignItems: 'flex-start', justifyContent: 'center' },
  title: { marginBottom: Spacing.space4V },
  end: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    marginLeft: Spacing.space4H,
  },
  secondaryTitle: { marginRight: Spacing.space4H },
});
