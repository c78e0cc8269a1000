import { NorvelaButton, Spacing, TextView } from '@zelto/norvela';
import { useEffect } from 'react';
import { useTranslation } from 'react-i18next';
import { Image, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { logEvent } from '@/app/shared/analytics';
import {
  SELECT_CHANGE_USER_CANCEL,
  SELECT_CHANGE_USER_CONTINUE,
  VIEW_CHANGE_USER,
} from '@/app/shared/analyticsEvents';
import { navigationService } from '@/app/shared/navigation';
import { changeUserImg } from '@/assets/bitmaps/shell';
import { Layout } from '@/components/Layout';
import type { RootState } from '@/store/rootReducer';
import { store } from '@/store/store';
import { logout } from '@/v3/modules/auth/services/logout';

/** The screen that asks whether to log out of the account that is stored on this device. */
export default function ChangeUser() {
  const { t } = useTranslation();
  const hasPin = useSelector((state: RootState) => Boolean(state.biometry.pin));

  useEffect(() => {
    logEvent(VIEW_CHANGE_USER);
  }, []);
  useEffect(() => {
    if (!hasPin) navigationService.navigateAndReset('Onboarding');
  }, [hasPin]);

  const handleContinue = () => {
    logEvent(SELECT_CHANGE_USER_CONTINUE);
    store.dispatch(logout(true));
    navigationService.navigateAndReset('Onboarding');
  };
  const handleCancel = () => {
    logEvent(SELECT_CHANGE_USER_CANCEL);
    navigationService.goBack();
  };

  return (
    <Layout
      showBack={false}
      bottomComponent={
        <View style={styles.buttons}>
          <NorvelaButton
            buttonType="PRIMARY"
            buttonSize="LARGE"
            text={t('yes_change_user')}
            onPress={handleContinue}
          />
          <NorvelaButton
            buttonType="SECONDARY"
            buttonSize="LARGE"
            text={t('cancel')}
            onPress={handleCancel}
          />
        </View>
      }
    >
      <Image source={changeUserImg} style={styles.image} resizeMode="contain" />
      <TextView fontType="Bold" fontSize="HeadelineM" isHeading>
        {t('change_user_title')}
      </TextView>
      <TextView fontSize="SubheadlineM" textColor="neutralDark" style={styles.subtitle}>
        {t('change_user_subtitle')}
      </TextView>
    </Layout>
  );
}

const styles = StyleSheet.create({
  image: { width: 242, height: 131, marginVertical: Spacing.space36V },
  subtitle: { marginTop: Spacing.space16V },
  buttons: { width: '100%', gap: Spacing.space12V },
});
