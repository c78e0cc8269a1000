import { CheckBox, NorvelaButton, Spacing, TextView, type Theme, useThemeAwareObject } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { WLDModal } from '../prompts/WLDModal';
import { collectibles, finance } from './artwork';
import { Mosaic } from './Mosaic';
import { useOnboarding } from './useOnboarding';

/** Screen that offers a wallet to a customer who has none. */
export default function Onboarding() {
  const { t } = useTranslation();
  const styles = useThemeAwareObject(createStyles);
  const { acceptedTYC, isCreating, handleTrackTYC, handleOpenTyC, handleOnContinue } = useOnboarding();
  return (
    <SafeAreaView style={styles.screen}>
      <ScrollView contentContainerStyle={styles.pictures} showsVerticalScrollIndicator={false}>
        <Mosaic artworks={finance} captions={[t('orvane_mobile_defi_dex'), t('see_more')]} />
        <Mosaic artworks={collectibles} />
      </ScrollView>
      <TextView fontSize="HeadlineL" fontType="Bold" isHeading>
        {t('orvane_mobile_onboarding_title')}
      </TextView>
      <TextView fontSize="SubheadlineM" textColor="neutralLight">
        {t('orvane_mobile_onboarding_text')}
      </TextView>
      <View style={styles.terms}>
        <CheckBox onPress={handleTrackTYC} accessibilityLabel={t('orvane_mobile_create_account_accept')} />
        <TextView fontSize="BodyM" textAlign="Left" style={styles.text}>
          {t('orvane_mobile_create_account_accept')}{' '}
          <TextView
            fontSize="BodyM"
            fontType="Bold"
            textColor="primary"
            nativeProps={{ role: 'link', onPress: handleOpenTyC }}
          >
            {t('orvane_mobile_create_account_tyc')}
          </TextView>
        </TextView>
      </View>
      <NorvelaButton
        testID="orvane-create-account"
        buttonType="PRIMARY"
        buttonSize="LARGE"
        text={t('orvane_mobile_button_continue')}
        disabled={!acceptedTYC}
        loading={isCreating}
        onPress={handleOnContinue}
      />
      <WLDModal />
    </SafeAreaView>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    screen: {
      flex: 1,
      gap: Spacing.space12V,
      paddingHorizontal: Spacing.space24H,
      paddingVertical: Spacing.space16V,
      backgroundColor: theme.bg.base,
    },
    pictures: { flexGrow: 1, justifyContent: 'center', gap: Spacing.space16V },
    terms: { flexDirection: 'row', alignItems: 'center', gap: Spacing.space12H, minHeight: 44 },
    text: { flexShrink: 1 },
  });
