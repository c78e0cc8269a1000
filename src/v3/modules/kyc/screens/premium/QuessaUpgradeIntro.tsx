import {
  Alert,
  NorvelaButton,
  NorvelaModal,
  NorvelaSvg,
  type NorvelaSvgName,
  Spacing,
  TextView,
  useTheme,
} from '@zelto/norvela';
import { StyleSheet, View } from 'react-native';
import { navigationService } from '@/app/shared/navigation';
import { useCountryTranslation } from '@/app/shared/useCountryTranslation';
import { Layout } from '@/components/Layout';
import { ZeltoSvgIcon } from '@/components/ZeltoSvgIcon';

interface QuessaUpgradeIntroProps {
  startValidation: () => void;
  canQuessaUpgrade: boolean;
}

const benefits: readonly { icon: NorvelaSvgName; textKey: string }[] = [
  { icon: 'Contacts', textKey: 'zelto_quessa_upgrade_intro_benefits_personalized_attention' },
  { icon: 'Money', textKey: 'zelto_quessa_upgrade_intro_benefits_otc_operations_from_usd' },
  {
    icon: 'AdminPanelSettings',
    textKey: 'zelto_quessa_upgrade_intro_benefits_security_protocols_and_politics',
  },
];

/** First screen of the upgrade to the premium programme: its benefits and what the customer needs for it. */
export function QuessaUpgradeIntro({ startValidation, canQuessaUpgrade }: QuessaUpgradeIntroProps) {
  const { t } = useCountryTranslation();
  const { theme, themeType } = useTheme();
  return (
    <Layout
      showBack={false}
      mainContainerStyle={styles.page}
      bottomComponent={
        <NorvelaButton
          buttonType="PRIMARY"
          buttonSize="LARGE"
          text={t('begin')}
          onPress={startValidation}
          testID="btn-quessa-upgrade-begin"
        />
      }
    >
      <ZeltoSvgIcon
        name={themeType === 'dark' ? 'ZeltoQuessaLogoDark' : 'ZeltoQuessaLogo'}
        width={175}
        height={45}
      />
      <View style={styles.texts}>
        <TextView fontSize="HeadlineL" fontType="Bold" textAlign="Left" isHeading>
          {t('zelto_quessa_upgrade_intro_heading_title')}
        </TextView>
        <TextView fontSize="SubheadlineM" textColor="neutralDark" textAlign="Left">
          {t('zelto_quessa_upgrade_intro_heading_subtitle')}
        </TextView>
      </View>
      <View style={styles.benefits}>
        <TextView fontSize="SubheadlineM" fontType="Bold" textAlign="Left">
          {t('zelto_quessa_upgrade_intro_benefits_title')}
        </TextView>
        {benefits.map(({ icon, textKey }) => (
          <View key={icon} style={styles.benefit}>
            <NorvelaSvg name={icon} width={24} height={24} color={{ fill: theme.textColor.neutralDark }} />
            <TextView fontSize="SubheadlineM" textAlign="Left" style={styles.benefitText}>
              {t(textKey)}
            </TextView>
          </View>
        ))}
      </View>
      <Alert
        hideClose
        widthAlert="100%"
        titleText={t('zelto_quessa_upgrade_intro_alert_title_have_at_hand')}
        subtitle={t('zelto_quessa_upgrade_intro_alert_subtitle')}
      />
      <QuessaUpgradeErrorModal show={!canQuessaUpgrade} />
    </Layout>
  );
}

/**
 * Dialog for customers who can't upgrade, but have opened the screen by a link. Closing the dialog goes back.
 */
function QuessaUpgradeErrorModal({ show }: { show: boolean }) {
  const { t } = useCountryTranslation();
  const { theme } = useTheme();
  return (
    <NorvelaModal
      show={show}
      iconClose
      onClose={navigationService.goBack}
      iconProps={{ iconName: 'IllustrationError', iconBackgroundColor: theme.bg.primaryLight }}
      title={t('zelto_quessa_upgrade_error_modal_title_generic')}
      subtitle={t('zelto_quessa_upgrade_error_modal_subtitle_generic')}
      buttonProps={{ text: t('zelto_quessa_upgrade_error_modal_ok'), testID: 'btn-quessa-upgrade-error' }}
    />
  );
}

const styles = StyleSheet.create({
  page: { alignItems: 'stretch', gap: Spacing.space24V, paddingTop: Spacing.space12V },
  texts: { gap: Spacing.space8V },
  benefits: { gap: Spacing.space16V },
  benefit: { flexDirection: 'row', alignItems: 'center', gap: Spacing.space12H },
  benefitText: { flex: 1 },
});
