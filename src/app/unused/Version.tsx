import { NorvelaButton, TextView } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { Image, StyleSheet, View } from 'react-native';
import { navigationService } from '@/app/shared/navigation';
import { updateApp } from '@/assets/bitmaps/shell';
import { Layout } from '@/components/Layout';
import { openStore } from '../services/updates/useForceUpdate';

/** Screen that offers the newest version. `ForceUpdate` is what asks customers to update. */
export default function Version() {
  const { t } = useTranslation();
  return (
    <Layout
      showBack={false}
      displayAsView
      bottomComponent={
        <View style={styles.buttons}>
          <NorvelaButton buttonType="PRIMARY" buttonSize="LARGE" text={t('update_app')} onPress={openStore} />
          <NorvelaButton
            buttonType="TERTIARY"
            buttonSize="LARGE"
            text={t('force_update_skip')}
            onPress={navigationService.goBack}
          />
        </View>
      }
    >
      <View style={styles.body}>
        <Image source={updateApp} style={styles.image} resizeMode="contain" alt="" />
        <TextView fontSize="Xl" fontType="Bold" isHeading>
          {t('update_app_title')}
        </TextView>
        <TextView fontSize="Sm" textColor="neutralLight" style={styles.subtitle}>
          {t('update_app_subtitle')}
        </TextView>
      </View>
    </Layout>
  );
}

const styles = StyleSheet.create({
  body: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  image: { width: 181, height: 195, marginBottom: 40 },
  subtitle: { marginTop: 20 },
  buttons: { width: '100%', gap: 12 },
});
