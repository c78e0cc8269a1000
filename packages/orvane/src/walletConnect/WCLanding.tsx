import { useRoute } from '@react-navigation/native';
import { NorvelaButton, Spacing, TextView, type Theme, useThemeAwareObject } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { SCREENS } from '../navigation/screens';
import { isScreenAvailable, walletNavigation } from '../navigation/walletNavigation';
import { WalletConnectIso } from '../ui/icons';
import { Screen } from '../ui/Screen';

/** Screen that explains how to connect sites with the wallet. */
export default function WCLanding() {
  const { t } = useTranslation();
  const { key } = useRoute();
  const styles = useThemeAwareObject(createStyles);
  return (
    <Screen
      footer={
        <View style={styles.buttons}>
          {isScreenAvailable(SCREENS.CAMERA) && (
            <NorvelaButton
              testID="btn-wc-open-camera"
              buttonType="PRIMARY"
              buttonSize="LARGE"
              text={t('orvane_mobile_wc_modal_button')}
              // Replaces this screen: the customer needn't read it again after connecting a site.
              onPress={() => walletNavigation.replaceScreen(key, SCREENS.CAMERA)}
            />
          )}
          <NorvelaButton
            testID="btn-wc-agreed"
            buttonType="SECONDARY"
            buttonSize="LARGE"
            text={t('agreed')}
            onPress={walletNavigation.goBack}
          />
        </View>
      }
    >
      <View style={styles.band}>
        <WalletConnectIso size={88} />
      </View>
      <View style={styles.edge} />
      <TextView fontSize="HeadlineL" fontType="Bold" textAlign="Left" isHeading>
        {t('orvane_mobile_wc_modal_title')}
      </TextView>
      <TextView textAlign="Left">{t('orvane_mobile_wc_modal_subtitle')}</TextView>
      <TextView fontType="Bold" textAlign="Left" isHeading>
        {t('orvane_mobile_wc_landing_subtitle')}
      </TextView>
      <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left">
        {t('orvane_mobile_wc_landing_paragraph')}
      </TextView>
    </Screen>
  );
}

const EDGE = 24;

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    /** As wide as the screen, and joined to the header, which has the same colour. */
    band: {
      height: 150,
      alignItems: 'center',
      justifyContent: 'center',
      marginTop: -Spacing.space16V,
      marginHorizontal: -Spacing.space24H,
      paddingBottom: EDGE,
      backgroundColor: theme.bg.gradientOrvaneEnd,
    },
    /** The rounded upper corners of the page, which overlap the band. */
    edge: {
      height: EDGE,
      marginTop: -EDGE - Spacing.space16V,
      marginBottom: -Spacing.space16V,
      marginHorizontal: -Spacing.space24H,
      borderTopLeftRadius: EDGE,
      borderTopRightRadius: EDGE,
      backgroundColor: theme.bg.base,
    },
    buttons: { gap: Spacing.space12V },
  });
