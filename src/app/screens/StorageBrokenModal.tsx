import { NorvelaButton, Spacing, TextView } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { Image, StyleSheet } from 'react-native';
import { EventsManager } from '@/app/shared/analyticsNamedEvents';
import { navigationService, useRouteParams } from '@/app/shared/navigation';
import { errorInternet } from '@/assets/bitmaps/shell';
import { Layout } from '@/components/Layout';
import { useBackKeyOverride } from '@/components/useBackKeyOverride';
import { store } from '@/store/store';
import { logout } from '@/v3/modules/auth/services/logout';

/** Screen that asks for a new login with the password, because the stored one can't be used any more. */
export default function StorageBrokenModal() {
  const { t } = useTranslation();
  const {
    track = true,
    disassociate = false,
    removeZeltoCode = false,
  } = useRouteParams('StorageBrokenModal') ?? {};
  useBackKeyOverride();

  const handleContinue = async () => {
    if (track) EventsManager.getEvents()?.brokenStorage();
    if (disassociate || removeZeltoCode) await store.dispatch(logout(disassociate));
    navigationService.navigateAndReset('Onboarding');
  };

  return (
    <Layout
      showBack={false}
      bottomComponent={
        <NorvelaButton
          buttonType="PRIMARY"
          buttonSize="LARGE"
          text={t('broken_storage_detected_cta')}
          onPress={handleContinue}
        />
      }
    >
      <Image source={errorInternet} style={styles.image} resizeMode="contain" />
      <TextView fontType="Bold" fontSize="HeadelineM" isHeading>
        {t('broken_storage_detected_title')}
      </TextView>
      <TextView fontSize="SubheadlineM" textColor="neutralDark" style={styles.subtitle}>
        {t('broken_storage_detected_subtitle')}
      </TextView>
    </Layout>
  );
}

const styles = StyleSheet.create({
  image: { width: 220, height: 225, marginVertical: Spacing.space36V },
  subtitle: { marginTop: Spacing.space16V },
});
