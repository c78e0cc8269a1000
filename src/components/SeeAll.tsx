import { NorvelaSvg, TextView, useTheme } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { Pressable, StyleSheet } from 'react-native';

interface SeeAllProps {
  /** Translated. */
  text?: string;
  testID?: string;
  onPress: () => void;
}

/** Last line of a widget that shows only some entries. A press opens the full list. */
export function SeeAll({ text, testID, onPress }: SeeAllProps) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  return (
    <Pressable
      accessibilityRole="button"
      testID={testID}
      style={({ pressed }) => [styles.line, pressed && styles.pressed]}
      onPress={onPress}
    >
      <TextView fontSize="BodyM" fontType="Bold" textColor="primary">
        {text ?? t('see_all')}
      </TextView>
      <NorvelaSvg name="ChevronRight" width={12} height={12} color={{ fill: theme.textColor.primary }} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  line: {
    minHeight: 44,
    // The touch area reaches into the card's bottom padding, which would otherwise look too large.
    marginBottom: -12,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  pressed: { opacity: 0.6 },
});
