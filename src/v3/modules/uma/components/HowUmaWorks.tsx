import { BottomSheet, NorvelaSvg, Spacing, TextView, useTheme } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

interface HowUmaWorksProps {
  isVisible: boolean;
  onClose: () => void;
}

export function HowUmaWorks({ isVisible, onClose }: HowUmaWorksProps) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const title = t('uma_complete_tag_bottom_sheet_title');
  const facts = [
    t('uma_complete_tag_bottom_sheet_row_1'),
    t('uma_complete_tag_bottom_sheet_row_2'),
    t('uma_complete_tag_bottom_sheet_row_3'),
  ];
  return (
    <BottomSheet show={isVisible} onClose={onClose} title={title}>
      {facts.map((fact) => (
        <View key={fact} style={styles.row}>
          <NorvelaSvg name="Check" width={20} height={20} color={{ fill: theme.textColor.primary }} />
          <TextView fontSize="BodyM" textAlign="Left" style={styles.text}>
            {fact}
          </TextView>
        </View>
      ))}
    </BottomSheet>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: Spacing.space12H, marginBottom: Spacing.space16V },
  text: { flex: 1 },
});
