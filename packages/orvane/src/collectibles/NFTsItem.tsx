import { Spacing, TextView, type Theme, useThemeAwareObject } from '@zelto/norvela';
import { Pressable, StyleSheet, View } from 'react-native';
import { cleanName } from '../ui/formats';
import { Media } from '../ui/media/Media';

interface NFTsItemProps {
  name?: string;
  /** URL of the image, in any form that `Media` accepts. */
  picture?: string;
  /** The collection's symbol. */
  symbol?: string;
  /** Shows the picture in a circle. */
  isBadge?: boolean;
  /** Shows only the picture, and all of it. */
  isPictureOnly?: boolean;
  onPress?: () => void;
}

const IMAGE_HEIGHT = 120;
const BADGE_SIZE = 88;

/** A collectible, a collection or a badge in a grid of two columns. */
export function NFTsItem({
  name,
  picture,
  symbol,
  isBadge = false,
  isPictureOnly = false,
  onPress,
}: NFTsItemProps) {
  const styles = useThemeAwareObject(createStyles);
  return (
    <Pressable
      accessibilityRole={onPress && 'button'}
      accessibilityLabel={cleanName(name)}
      disabled={!onPress}
      onPress={onPress}
      style={({ pressed }) => [styles.tile, pressed && styles.pressed]}
    >
      {isBadge ? (
        <View style={styles.badge}>
          <Media imgSrc={picture} isSquare isWhole radius={BADGE_SIZE / 2} />
        </View>
      ) : (
        <Media imgSrc={picture} symbol={symbol} isWhole={isPictureOnly} height={IMAGE_HEIGHT} />
      )}
      {!isPictureOnly && (
        <View style={styles.strip}>
          <TextView fontSize="BodyM" textAlign="Left" nativeProps={{ numberOfLines: 2 }}>
            {cleanName(name)}
          </TextView>
        </View>
      )}
    </Pressable>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    tile: {
      flex: 1,
      marginHorizontal: Spacing.space8H,
      marginBottom: Spacing.space16V,
      borderRadius: 16,
      borderWidth: StyleSheet.hairlineWidth,
      borderColor: theme.stroke.hairline,
      overflow: 'hidden',
      backgroundColor: theme.bg.neutralLightest,
    },
    badge: { width: BADGE_SIZE, marginVertical: (IMAGE_HEIGHT - BADGE_SIZE) / 2, alignSelf: 'center' },
    pressed: { opacity: 0.7 },
    strip: { height: 56, justifyContent: 'center', paddingHorizontal: Spacing.space12H },
  });
