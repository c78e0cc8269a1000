import {
  Card,
  NorvelaSvg,
  type NorvelaSvgName,
  Spacing,
  TextView,
  type Theme,
  useTheme,
  useThemeAwareObject,
} from '@zelto/norvela';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { cleanName, truncateMiddle } from '@/lib/core/strings';

interface CardRowProps {
  title: string;
  subtitle: string;
  iconName: NorvelaSvgName;
  /** At the end of the row. */
  picture?: ReactNode;
  /** If set, the row can be pressed. */
  onPress?: () => void;
  testID?: string;
}

/**
 * Row with one detail of a send. Addresses are shown whole, so that they can be compared letter by letter;
 * only invoices are long enough to be truncated. Texts from invoices and links are written by strangers, so
 * they are cleaned.
 */
export function CardRow({ title, subtitle, iconName, picture, onPress, testID }: CardRowProps) {
  const { theme } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  return (
    <Card testID={testID} onPress={onPress} disabledOnPress={!onPress} style={styles.row}>
      <View style={styles.badge}>
        <NorvelaSvg name={iconName} width={16} height={16} color={{ fill: theme.stroke.primary }} />
      </View>
      <View style={styles.texts}>
        <TextView fontSize="BodyS" textColor="neutralLight" textAlign="Left">
          {title}
        </TextView>
        <TextView
          fontSize="BodyM"
          fontType="Bold"
          textAlign="Left"
          nativeProps={{ accessibilityLabel: subtitle }}
        >
          {cleanName(truncateMiddle(subtitle))}
        </TextView>
      </View>
      {picture}
      {onPress && (
        <NorvelaSvg
          name="ChevronRight"
          width={20}
          height={20}
          color={{ fill: theme.textColor.neutralLight }}
        />
      )}
    </Card>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      alignSelf: 'stretch',
      gap: Spacing.space12H,
      padding: 12,
    },
    badge: { padding: 8, borderRadius: 16, backgroundColor: theme.bg.primaryLightest },
    texts: { flex: 1, gap: 2 },
  });
