import { Spacing, type TextColorKey, TextView, type Theme, useThemeAwareObject } from '@zelto/norvela';
import type { ReactNode } from 'react';
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { RemoteImage } from './RemoteImage';
import { IconSkeleton, TextBlockSkeleton } from './skeletons';

export interface ListItemProps {
  /** The address of a picture, or a component. */
  icon?: ReactNode;
  title?: ReactNode;
  subtitle?: ReactNode;
  rightTitle?: string;
  rightTitleColor?: TextColorKey;
  rightSubtitle?: string;
  /** At the far right: an arrow, a switch. */
  rightComponent?: ReactNode;
  disabled?: boolean;
  onPress?: () => void;
  /** Shows grey shapes in place of the content. */
  isLoading?: boolean;
  style?: StyleProp<ViewStyle>;
  testID?: string;
  accessibilityLabel?: string;
  /** Only for a row of which the customer chooses one. */
  isSelected?: boolean;
}

const ICON_SIZE = 36;

/** A row of the wallet's lists: a card of its own or, with the style `flatRow`, a row without a frame. */
export function ListItem({
  icon,
  title,
  subtitle,
  rightTitle,
  rightTitleColor,
  rightSubtitle,
  rightComponent,
  disabled = false,
  onPress,
  isLoading = false,
  style,
  testID,
  accessibilityLabel,
  isSelected,
}: ListItemProps) {
  const styles = useThemeAwareObject(createStyles);
  const hasRight = Boolean(rightTitle || rightSubtitle);
  if (isLoading) {
    return (
      <View style={[styles.row, style]} testID={testID}>
        <IconSkeleton />
        <View style={styles.texts}>
          <TextBlockSkeleton />
        </View>
        {hasRight && <TextBlockSkeleton />}
      </View>
    );
  }
  return (
    <Pressable
      testID={testID}
      accessibilityRole={onPress && (isSelected === undefined ? 'button' : 'radio')}
      accessibilityLabel={accessibilityLabel}
      aria-checked={isSelected}
      disabled={disabled || !onPress}
      onPress={onPress}
      style={({ pressed }) => [styles.row, pressed && styles.pressed, style]}
    >
      {typeof icon === 'string' ? <RemoteImage uri={icon} size={ICON_SIZE} /> : icon}
      <View style={styles.texts}>
        {typeof title === 'string' ? (
          <TextView fontSize="BodyM" fontType="Bold" textAlign="Left" nativeProps={{ numberOfLines: 2 }}>
            {title}
          </TextView>
        ) : (
          title
        )}
        {typeof subtitle === 'string' ? (
          <TextView
            fontSize="BodyS"
            textColor="neutralLight"
            textAlign="Left"
            nativeProps={{ numberOfLines: 1 }}
          >
            {subtitle}
          </TextView>
        ) : (
          subtitle
        )}
      </View>
      {hasRight && (
        <View style={styles.right}>
          {rightTitle && (
            <TextView
              fontSize="BodyM"
              fontType="Bold"
              textAlign="Right"
              textColor={rightTitleColor}
              nativeProps={oneLine}
            >
              {rightTitle}
            </TextView>
          )}
          {rightSubtitle && (
            <TextView fontSize="BodyS" textColor="neutralLight" textAlign="Right" nativeProps={oneLine}>
              {rightSubtitle}
            </TextView>
          )}
        </View>
      )}
      {rightComponent}
    </Pressable>
  );
}

const oneLine = { numberOfLines: 1, adjustsFontSizeToFit: true, minimumFontScale: 0.6 } as const;

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    row: {
      width: '100%',
      minHeight: 60,
      flexDirection: 'row',
      alignItems: 'center',
      gap: Spacing.space12H,
      paddingHorizontal: Spacing.space16H,
      paddingVertical: Spacing.space12V,
      borderRadius: 16,
      borderWidth: StyleSheet.hairlineWidth,
      borderColor: theme.stroke.hairline,
      backgroundColor: theme.bg.neutralLightest,
    },
    pressed: { opacity: 0.6 },
    texts: { flex: 1, gap: 2 },
    right: { flexShrink: 0, maxWidth: '50%', alignItems: 'flex-end', gap: 2 },
  });

/** Style for rows without a frame of their own, either inside a card or directly on the page. */
export const flatRow: ViewStyle = {
  paddingHorizontal: 0,
  borderWidth: 0,
  borderRadius: 0,
  backgroundColor: 'transparent',
};
