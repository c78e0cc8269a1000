import { NorvelaSvg, Spacing, TextView, useTheme } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { Pressable, StyleSheet } from 'react-native';

interface SeeAllProps {
  onPress: () => void;
  testID?: string;
}

/** Link to the whole list, at the bottom of a card that shows its first entries. */
export function SeeAll({ onPress, testID }: SeeAllProps) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  return (
    <Pressable
      testID={testID}
      accessibilityRole="button"
      onPress={onPress}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    >
      <TextView fontSize="BodyM" fontType="Bold" textColor="primary" textAlign="Left">
        {t('see_all')}
      </TextView>
      <NorvelaSvg name="ChevronRight" width={16} height={16} color={{ fill: theme.textColor.primary }} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: {
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: Spacing.space8H,
  },
  pressed: { opacity: 0.6 },
});
