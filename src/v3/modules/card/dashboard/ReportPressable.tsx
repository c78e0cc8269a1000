import { Spacing, TextView } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { Pressable, StyleSheet, View } from 'react-native';
import { useCardState } from '@/money/card/cardData';
import { DashboardBlock } from '../components/DashboardBlock';
import { useCardSupportForm } from '../services/support';

/** Link to Support. Disabled while the card is blocked, because a dialog then says what to do. */
export function ReportPressable() {
  const { t } = useTranslation();
  const { isBlocked } = useCardState();
  const report = useCardSupportForm();
  if (!report) return null;

  const getLinkColor = (isPressed: boolean) => {
    if (isBlocked) return 'disabled';
    return isPressed ? 'primaryDark' : 'primary';
  };

  return (
    <DashboardBlock>
      <View style={styles.block}>
        <TextView fontSize="BodyM" textColor="neutralLight">
          {t('zelto_card_dashboard_faqs_title')}
        </TextView>
        <Pressable accessibilityRole="button" disabled={isBlocked} onPress={report} style={styles.link}>
          {({ pressed }) => (
            <TextView fontSize="BodyM" fontType="Bold" textColor={getLinkColor(pressed)}>
              {t('zelto_card_dashboard_report_button_title')}
            </TextView>
          )}
        </Pressable>
      </View>
    </DashboardBlock>
  );
}

const styles = StyleSheet.create({
  block: { alignItems: 'center', paddingTop: Spacing.space8V },
  link: { minHeight: 44, justifyContent: 'center', paddingHorizontal: Spacing.space16H },
});
