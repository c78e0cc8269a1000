import { NorvelaButton, NorvelaModal, Spacing, TextView, useTheme } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { Linking, StyleSheet, View } from 'react-native';
import { ZeltoSvgIcon } from '@/components/ZeltoSvgIcon';

interface DefiOnBoardingProps {
  /** URL of the terms. */
  link?: string;
  onAccept: () => void;
  /** Called whenever the dialog is closed without accepting the terms. */
  onLeave: () => void;
}

/** Dialog that introduces DeFi and asks the customer to accept its terms. */
export function DefiOnBoarding({ link, onAccept, onLeave }: DefiOnBoardingProps) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  return (
    <NorvelaModal
      type="News"
      show
      onClose={onLeave}
      iconClose
      title={t('zelto_defi_onboarding_title_text')}
      subtitle={t('zelto_defi_onboarding_subtitle_text')}
      iconProps={{ iconBackgroundColor: theme.bg.primaryLight }}
      iconCustom={(size) => <ZeltoSvgIcon name="OnboardingModalDefi" width={size} height={size} />}
    >
      <View style={styles.terms}>
        <TextView fontSize="BodyM" textColor="neutralDark">
          {`${t('modal_defi_tyc_text')} `}
          <TextView
            fontSize="BodyM"
            fontType="Bold"
            textColor="primary"
            nativeProps={{
              role: 'link',
              testID: 'zelto-defi-onboarding-footer-terms-and-conditions-button',
              onPress: link ? () => Linking.openURL(link).catch(() => undefined) : undefined,
            }}
          >
            {t('zelto_defi_onboarding_terms_text_bold')}
          </TextView>
        </TextView>
      </View>
      <NorvelaButton buttonType="PRIMARY" buttonSize="LARGE" text={t('accept')} onPress={onAccept} />
    </NorvelaModal>
  );
}

const styles = StyleSheet.create({ terms: { marginBottom: Spacing.space24V } });
