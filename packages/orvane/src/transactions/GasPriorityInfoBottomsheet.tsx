import { BottomSheet, Spacing, TextView } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

interface GasPriorityInfoBottomsheetProps {
  isOpen: boolean;
  onClose: () => void;
}

/** Bottom sheet that explains the priorities. */
export function GasPriorityInfoBottomsheet({ isOpen, onClose }: GasPriorityInfoBottomsheetProps) {
  const { t } = useTranslation();
  const priorities = [
    {
      title: t('orvane_mobile_gas_priority_info_high'),
      text: t('orvane_mobile_gas_priority_info_high_text'),
    },
    {
      title: t('orvane_mobile_gas_priority_info_medium'),
      text: t('orvane_mobile_gas_priority_info_medium_text'),
    },
    { title: t('orvane_mobile_gas_priority_info_low'), text: t('orvane_mobile_gas_priority_info_low_text') },
  ];
  return (
    <BottomSheet
      show={isOpen}
      onClose={onClose}
      title={t('orvane_mobile_gas_priority_info_title')}
      testID="gas-priority-information"
    >
      <View style={styles.content}>
        <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left">
          {t('orvane_mobile_gas_priority_info_subtitle')}
        </TextView>
        {priorities.map(({ title, text }) => (
          <View key={title} style={styles.priority}>
            <TextView fontSize="SubheadlineM" fontType="Bold" textAlign="Left">
              {title}
            </TextView>
            <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left">
              {text}
            </TextView>
          </View>
        ))}
      </View>
    </BottomSheet>
  );
}

const styles = StyleSheet.create({
  content: { gap: Spacing.space16V, paddingBottom: Spacing.space32V },
  priority: { gap: 4 },
});
