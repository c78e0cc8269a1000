import { Spacing, TextView, type Theme, useThemeAwareObject } from '@zelto/norvela';
import { StyleSheet, View } from 'react-native';
import { useChangeColors } from '@/styles/useChangeColors';

interface SideBadgeProps {
  isBuy: boolean;
  text: string;
}

/** Badge of an order: green for a purchase, red for a sale. */
export function SideBadge({ isBuy, text }: SideBadgeProps) {
  const styles = useThemeAwareObject(createStyles);
  const changeColors = useChangeColors();
  return (
    <View style={[styles.badge, isBuy ? styles.buy : styles.sell]}>
      <TextView fontSize="BodyS" fontType="Bold" textColor={isBuy ? changeColors.gain : changeColors.loss}>
        {text}
      </TextView>
    </View>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    badge: {
      minWidth: 70,
      paddingHorizontal: Spacing.space12H,
      paddingVertical: Spacing.space4V,
      borderRadius: 16,
      alignItems: 'center',
    },
    buy: { backgroundColor: theme.bg.successLight },
    sell: { backgroundColor: theme.bg.errorLighter },
  });
