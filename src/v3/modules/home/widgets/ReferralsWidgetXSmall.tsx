import { NorvelaSvg, Spacing, TextView, useTheme } from '@zelto/norvela';
import { StyleSheet, View } from 'react-native';
import { logEvent } from '@/app/shared/analytics';
import { actionEvent } from '@/app/shared/analyticsEvents';
import { openRoute } from '@/app/shared/navigation';
import { ReferralsEvents } from '@/app/shared/referralsEvents';
import { useCountryTranslation } from '@/app/shared/useCountryTranslation';
import { Paid } from '@/assets/drawings/settingsIcons';
import { ModuleItem } from '../frame/ModuleItem';

/** Widget that asks the customer to invite others. */
export function ReferralsWidgetXSmall() {
  const { t } = useCountryTranslation();
  const { theme } = useTheme();
  return (
    <ModuleItem
      type="NoCard"
      backgroundColor="base"
      onPress={() => {
        logEvent(actionEvent(ReferralsEvents.SELECT_HOME_REFERRALS));
        openRoute({ name: 'Referrals' });
      }}
    >
      <View style={styles.row}>
        <Paid width={24} height={24} fill={theme.textColor.primary} />
        <TextView
          fontSize="BodyM"
          fontType="Medium"
          textColor="neutralDark"
          textAlign="Left"
          style={styles.text}
        >
          {t('referrals_widget_title')}
        </TextView>
        <NorvelaSvg name="ChevronRight" width={12} height={12} color={{ fill: theme.textColor.primary }} />
      </View>
    </ModuleItem>
  );
}

const styles = StyleSheet.create({
  row: { width: '100%', flexDirection: 'row', alignItems: 'center', gap: Spacing.space8H },
  text: { flex: 1 },
});
