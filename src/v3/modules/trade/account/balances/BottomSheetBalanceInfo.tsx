import { BottomSheet, Spacing, TextView, type Theme, useThemeAwareObject } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

interface BottomSheetBalanceInfoProps {
  informativeModal: boolean;
  handlePressCloseInformativeModal: () => void;
}

const sections = [
  {
    titleKey: 'zeltotrade_dashboard_bottomsheet_first_subtitle',
    textKey: 'zeltotrade_dashboard_bottomsheet_first_text',
  },
  {
    titleKey: 'zeltotrade_dashboard_bottomsheet_second_title',
    textKey: 'zeltotrade_dashboard_bottomsheet_second_text',
  },
  {
    titleKey: 'zeltotrade_dashboard_bottomsheet_third_title',
    textKey: 'zeltotrade_dashboard_bottomsheet_third_text',
  },
];

/** Explains the figures of the trading account. */
export function BottomSheetBalanceInfo({
  informativeModal,
  handlePressCloseInformativeModal,
}: BottomSheetBalanceInfoProps) {
  const { t } = useTranslation();
  const styles = useThemeAwareObject(createStyles);
  const title = t('zeltotrade_dashboard_bottomsheet_title');
  return (
    <BottomSheet show={informativeModal} onClose={handlePressCloseInformativeModal} title={title}>
      {sections.map(({ titleKey, textKey }, index) => (
        <View key={titleKey} style={[styles.section, index > 0 && styles.divided]}>
          <TextView fontSize="SubheadlineM" fontType="Bold" textAlign="Left">
            {t(titleKey)}
          </TextView>
          <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left">
            {t(textKey)}
          </TextView>
        </View>
      ))}
    </BottomSheet>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    section: { gap: Spacing.space4V, paddingBottom: Spacing.space16V },
    divided: { paddingTop: Spacing.space16V, borderTopWidth: 1, borderTopColor: theme.stroke.neutralLighter },
  });
